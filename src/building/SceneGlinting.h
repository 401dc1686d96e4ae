#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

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

  bool isGlinting = false;
  float time = 0;
};

}  // namespace Nuvor::Game
