#pragma once

#include <vector>

#include "engine/base/Record.h"
#include "engine/render/Graphic.h"

namespace Nuvor::Game {

// Lets all pictures of its object pulse with light, so that the player sees which piece is meant.
class SceneGlinting final : public Engine::Component {
 public:
  Engine::Color color;  // by its hue; brightness comes from the pulse
  float minBrightness = 0.01f, maxBrightness = 0.5f;
  float rate = 1;  // half pulses a second
  bool autoStart = false;

  void StartGlinting();
  void StopGlinting();

  void OnCreated() override { OnMembersChanged(); }
  void OnStarted() override;
  void OnFrame() override;
  // What a template or a clip can't mean is put right, and logged.
  void OnMembersChanged() override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"color", 1, &SceneGlinting::color}, Field{"minBrightness", 2, &SceneGlinting::minBrightness},
        Field{"maxBrightness", 3, &SceneGlinting::maxBrightness}, Field{"rate", 4, &SceneGlinting::rate},
        Field{"autoStart", 5, &SceneGlinting::autoStart});
  }

 private:
  void Shine(float brightness) const;

  std::vector<Engine::Ref<Engine::Graphic>> pictures;  // while they pulse
  float time = 0;
};

}  // namespace Nuvor::Game
