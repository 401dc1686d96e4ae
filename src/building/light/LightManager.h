#pragma once

#include "building/light/LightColorControl.h"

namespace Nuvor::Game {

// Lets night fall and day break over the building's scene.
class LightManager {
 public:
  // The scene stands: its light is at once that of the hour.
  static void Init();
  // Every frame. What the clock skips takes a moment all the same.
  static void Update();
  // Shows the light of that time of day until the hour changes it.
  static void NotifyUpdate(float value);
  // The scene is left.
  static void OnRelease();

  static inline float currValue = 1;  // from 0, night, by way of dusk to 1, day

 private:
  static inline Engine::Ref<LightColorControl> control;
};

}  // namespace Nuvor::Game
