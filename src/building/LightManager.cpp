/*
 * Fades the scene's light between night (0) and day (1) and hands the value to the
 * LightColorControl on LightRenderRoot, if there is one.
 */
#include "building/LightManager.h"

#include <algorithm>

#include "building/GameTimeManager.h"
#include "engine/base/Clock.h"
#include "engine/scene/Scene.h"

namespace Nuvor::Game {

void LightManager::Init() {
  const auto root = Engine::Scene::Current()->FindRoot("LightRenderRoot");
  control = root ? root->Get<LightColorControl>() : nullptr;
  // Starts at the end value, so a scene that opens at night doesn't fade first.
  currValue = GameTimeManager::IsDay();
  if (control) control->SetProgress(currValue);
}

void LightManager::Update() {
  const bool isDay = GameTimeManager::IsDay();
  if (currValue == static_cast<float>(isDay)) return;
  const auto step = static_cast<float>(Engine::Clock::frameTime);
  // The clamp lands exactly on 0 or 1, so the comparison above can end the fade.
  currValue = std::clamp(currValue + (isDay ? step : -step), 0.0f, 1.0f);
  if (control) control->SetProgress(currValue);
}

void LightManager::OnRelease() {
  control = nullptr;
  currValue = 1;
}

}  // namespace Nuvor::Game
