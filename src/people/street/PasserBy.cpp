/*
 * Moves a figure along the street and switches it off once it is out of view. SetOut places it and
 * stores its direction in the sign of its scale, which OnFrame reads back.
 */
#include "people/street/PasserBy.h"

#include "engine/base/Clock.h"
#include "engine/render/Camera.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

using Engine::Vector3;

StreetView StreetView::Get() {
  const Engine::Ref<Engine::Camera> camera = Engine::Camera::Main();
  // Without a camera all edges are 0.
  if (!camera) return {};
  const Vector3 low = camera->FromViewport({0, 0, 0}), high = camera->FromViewport({1, 1, 0});
  return {low.x, high.x, low.y};
}

void PasserBy::SetOut(float x, bool toRight) {
  const Vector3 place = Owner().WorldPosition();
  Owner().SetWorldPosition({x, place.y, place.z});
  Owner().SetScale({toRight ? -1.0f : 1.0f, 1, 1});
  Owner().SetActive(true);
}

// Who is far behind the view is forgotten, too: the player has led it elsewhere.
void PasserBy::OnFrame() {
  constexpr float farAway = 8;
  const bool toRight = Owner().Scale().x < 0;
  const float way = speed * pace * static_cast<float>(Engine::Clock::gameTime) * (toRight ? 1.0f : -1.0f);
  Owner().SetPosition(Owner().Position() + Vector3(way, 0, 0));
  const float x = Owner().WorldPosition().x;
  const StreetView view = StreetView::Get();
  // For a view from -5 to 5, one going right is dropped beyond 6.8 ahead, but only beyond -13
  // behind.
  const float left = view.left - (toRight ? farAway : margin),
              right = view.right + (toRight ? margin : farAway);
  if (x < left || x > right) Owner().SetActive(false);
}

}  // namespace Nuvor::Game
