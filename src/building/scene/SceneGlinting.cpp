#include "building/scene/SceneGlinting.h"

#include <cmath>

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

void SceneGlinting::StartGlinting() {
  pictures = Owner().GetAllBelow<Engine::Graphic>();
  time = 0;
}

void SceneGlinting::StopGlinting() {
  Shine(0);
  pictures.clear();
}

// Up and down in even steps.
void SceneGlinting::OnFrame() {
  if (pictures.empty()) return;
  time += static_cast<float>(Engine::Clock::frameTime) * rate;
  const float part = 1 - std::abs(1 - std::fmod(time, 2.0f));
  Shine(minBrightness + (maxBrightness - minBrightness) * part);
}

void SceneGlinting::Shine(float brightness) const {
  for (const auto& picture : pictures) {
    if (picture) picture->look.emission = {color.r, color.g, color.b, brightness};
  }
}

}  // namespace Nuvor::Game
