#pragma once

#include "engine/render/Gradient.h"
#include "engine/render/Light.h"

namespace Nuvor::Game {

// How the light of a scene changes between night and day.
class LightColorControl final : public Engine::Component {
 public:
  Engine::Ref<Engine::Light> mainLight;
  Engine::Gradient mainLightChange;  // its colour, from night at 0 to day at 1
  Engine::Gradient strong;           // by its opacity: the share of intensity and shadows
  float min_intensity = 1, max_intenxity = 1;
  float maxShadowStrength = 0.5f;

  void SetProgress(float progress);

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"mainLight", 1, &LightColorControl::mainLight},
                             Engine::Field{"mainLightChange", 2, &LightColorControl::mainLightChange},
                             Engine::Field{"strong", 3, &LightColorControl::strong},
                             Engine::Field{"min_intensity", 4, &LightColorControl::min_intensity},
                             Engine::Field{"max_intenxity", 5, &LightColorControl::max_intenxity},
                             Engine::Field{"maxShadowStrength", 6, &LightColorControl::maxShadowStrength});
  }
};

}  // namespace Nuvor::Game
