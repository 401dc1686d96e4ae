/*
 * Fades a picture in as the daylight shown by LightManager goes, and does nothing while that
 * stands still.
 */
#include "building/light/NightLamp.h"

#include <algorithm>
#include <utility>

#include "building/light/LightManager.h"
#include "engine/render/Picture.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

void NightLamp::OnCreated() {
  if (const auto picture = Owner().Get<Engine::Picture>()) opacity = picture->color.a;
  OnFrame();
}

void NightLamp::OnFrame() {
  if (std::exchange(shownAt, LightManager::currValue) == LightManager::currValue) return;
  const auto picture = Owner().Get<Engine::Picture>();
  if (!picture) return;
  // With the defaults, daylight of 0.7 gives (0.9 - 0.7) / 0.4, half of the painted opacity.
  picture->color.a = opacity * std::clamp((begin - LightManager::currValue) / (begin - full), 0.0f, 1.0f);
  picture->SetEnabled(picture->color.a > 0);
}

}  // namespace Nuvor::Game
