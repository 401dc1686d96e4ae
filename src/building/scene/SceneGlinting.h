#pragma once

#include <vector>

#include "engine/render/Graphic.h"

namespace Nuvor::Game {

// Lets all pictures of its object pulse with light, so that the player sees which piece is meant.
class SceneGlinting final : public Engine::Component {
 public:
  Engine::Color color;  // by its hue; brightness comes from the pulse
  float minBrightness = 0.01f, maxBrightness = 0.5f;
  float rate = 1;  // half pulses a second

  void StartGlinting();
  void StopGlinting();

  void OnFrame() override;

 private:
  void Shine(float brightness) const;

  std::vector<Engine::Ref<Engine::Graphic>> pictures;  // while they pulse
  float time = 0;
};

}  // namespace Nuvor::Game
