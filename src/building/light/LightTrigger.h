#pragma once

#include "engine/physics/Area.h"

namespace Nuvor::Game {

// A zone at a door. Tells whoever comes by that they are indoors now, or outdoors: LightTriggerEvent.
class LightTrigger final : public Engine::Component {
 public:
  int32_t triggerType = 1;  // 1: outdoors, where night makes them dark; 2: indoors

  void OnCreated() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"triggerType", 1, &LightTrigger::triggerType});
  }

 private:
  void Tell(Engine::Ref<Engine::Area> visitor, int32_t id);
};

}  // namespace Nuvor::Game
