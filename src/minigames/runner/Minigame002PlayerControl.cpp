/*
 * Turns the touch position into an anchor from 0 to 1 and lets the crowd glide towards it, except
 * during combat. Without a touch the last anchor holds.
 */
#include "minigames/runner/Minigame002PlayerControl.h"

#include <algorithm>

#include "engine/app/Input.h"
#include "engine/base/Clock.h"
#include "engine/ui/Canvas.h"
#include "minigames/runner/Minigame002EntityManager.h"

namespace Nuvor::Minigame002 {

void Minigame002PlayerControl::OnFrame() {
  constexpr float width = 6, quickness = 18;
  if (entityManager->IsInCombat()) return;
  if (Engine::Input::IsDown()) {
    anchor = std::clamp(Engine::Input::Position().x / Engine::Canvas::ScreenPixels().x, 0.0f, 1.0f);
  }
  Engine::Object& crowd = *entityManager->PlayerEntitiesRoot;
  Engine::Vector3 place = crowd.Position();
  // Maps the anchor to -3 to 3: 0.75 gives 1.5.
  const float way = anchor * width - width / 2 - place.x;
  // Covers a share of the remaining way, 0.3 at 60 frames a second; the limit of 1 prevents
  // overshooting in a long frame.
  place.x += way * std::min(1.0f, static_cast<float>(Engine::Clock::gameTime) * quickness);
  crowd.SetPosition(place);
}

}  // namespace Nuvor::Minigame002
