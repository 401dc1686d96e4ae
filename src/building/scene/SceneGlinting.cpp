/*
 * Drives the emission of the graphics below its object in a triangle wave: StartGlinting gathers
 * them, OnFrame works while the list isn't empty, and StopGlinting darkens and empties it.
 */
#include "building/scene/SceneGlinting.h"

#include <cmath>

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Game {

void SceneGlinting::OnStarted() {
  if (autoStart) StartGlinting();
}

void SceneGlinting::OnMembersChanged() {
  const auto isShare = [](float value) { return value >= 0 && value <= 1; };
  if (!isShare(minBrightness)) {
    minBrightness = 0;
    FirmWare::ULogger::Error(0, "最低亮度超出取值范围[0, 1]，已重置为0。");
  }
  if (!isShare(maxBrightness)) {
    maxBrightness = 1;
    FirmWare::ULogger::Error(0, "最高亮度超出取值范围[0, 1]，已重置为1。");
  }
  // A minimum of 1 with a maximum of 2 gets here as 1 and 1, so both are reset.
  if (maxBrightness <= minBrightness) {
    minBrightness = 0;
    maxBrightness = 1;
    FirmWare::ULogger::Error(0, "最低亮度[MinBrightness]必须低于最高亮度[MaxBrightness]，已分别重置为0/1！");
  }
  if (rate < 0.2f || rate > 30) {
    rate = 1;
    FirmWare::ULogger::Error(0, "闪烁频率超出取值范围[0.2, 30.0]，已重置为1.0。");
  }
}

void SceneGlinting::StartGlinting() {
  pictures = Owner().GetAllBelow<Engine::Graphic>();
  time = 0;
}

void SceneGlinting::StopGlinting() {
  // Shine walks the list, so the pictures must go dark before it is cleared.
  Shine(0);
  pictures.clear();
}

// Up and down in even steps.
void SceneGlinting::OnFrame() {
  if (pictures.empty()) return;
  time += static_cast<float>(Engine::Clock::frameTime) * rate;
  // A time of 0.5 gives 0.5, 1 gives 1, 1.5 gives 0.5 again: a whole pulse lasts 2 / rate seconds.
  const float part = 1 - std::abs(1 - std::fmod(time, 2.0f));
  Shine(minBrightness + (maxBrightness - minBrightness) * part);
}

void SceneGlinting::Shine(float brightness) const {
  for (const auto& picture : pictures) {
    if (picture) picture->look.emission = {color.r, color.g, color.b, brightness};
  }
}

}  // namespace Nuvor::Game
