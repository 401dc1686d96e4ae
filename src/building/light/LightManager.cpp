/*
 * Lets the light shown trail the daylight that the clock gives, and passes each new value to the
 * control that Init finds in the scene.
 */
#include "building/light/LightManager.h"

#include <algorithm>

#include "building/GameTimeManager.h"
#include "engine/base/Clock.h"
#include "engine/scene/Scene.h"

namespace Nuvor::Game {

void LightManager::Init() {
  const auto root = Engine::Scene::Current()->FindRoot("LightRenderRoot");
  control = root ? root->Get<LightColorControl>() : nullptr;
  currValue = GameTimeManager::DayLight();
  NotifyUpdate(currValue);
}

void LightManager::Update() {
  const float wanted = GameTimeManager::DayLight();
  if (currValue == wanted) return;
  constexpr float longest = 1.5f;  // seconds from night to day
  const auto step = static_cast<float>(Engine::Clock::frameTime) / longest;
  // Lands exactly on `wanted` when that is within a step, or the check above would never end the
  // change.
  currValue = std::clamp(wanted, currValue - step, currValue + step);
  NotifyUpdate(currValue);
}

void LightManager::NotifyUpdate(float value) {
  if (control) control->SetProgress(value);
}

void LightManager::OnRelease() {
  control = nullptr;
  currValue = 1;
}

}  // namespace Nuvor::Game
