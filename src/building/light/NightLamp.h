#pragma once

#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Nuvor::Game {

// Beside a picture that comes as the light goes: a lamp at dusk, stars at night. It begins to show when so
// much daylight is left as `begin` says, and is there as painted at `full`.
class NightLamp final : public Engine::Component {
 public:
  float begin = 0.9f, full = 0.5f;

  void OnCreated() override;
  void OnFrame() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"begin", 1, &NightLamp::begin},
                             Engine::Field{"full", 2, &NightLamp::full});
  }

 private:
  float opacity = 1;   // as painted
  float shownAt = -1;  // LightManager::currValue
};

}  // namespace Nuvor::Game
