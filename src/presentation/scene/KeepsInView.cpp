/*
 * Shifts its owner each frame, at most by reach, so that its box lies in the free part of the
 * view.
 */
#include "presentation/scene/KeepsInView.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "presentation/scene/FreeView.h"

namespace Nuvor::Framework {

using Engine::Vector2, Engine::Vector3;

void KeepsInView::OnAfterFrame() {
  if (Owner().Position() != place) moved = {0, 0};  // somebody has hung it elsewhere
  // Without taking off the old shift, shifts would add up.
  const Vector2 home = Vector2(Owner().WorldPosition()) - moved;
  const Vector2 way =
      glm::clamp(FreeView::WayInto(FreeView::InWorld(), {home + low, home + high}), -reach, reach);
  constexpr float visible = 0.002f;
  if (glm::distance(way, moved) >= visible) {
    Owner().SetWorldPosition(Owner().WorldPosition() + Vector3(way - moved, 0));
    moved = way;
  }
  // Read after the own move, which would otherwise look like somebody else's.
  place = Owner().Position();
}

}  // namespace Nuvor::Framework
