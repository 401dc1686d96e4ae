#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/physics/Area.h"

namespace Nuvor::Game {

// A zone at a gate, which opens for whoever comes. Its clip ends as the gate shall stay.
class GateDoorAni final : public Engine::Component {
 public:
  Engine::Ref<Engine::ClipPlayer> animator;  // with "open"

  void OnCreated() override {
    const auto open = [this](Engine::Ref<Engine::Area>, int32_t) { animator->Play("open"); };
    if (const auto zone = Owner().Get<Engine::Area>(); zone && animator) zone->onEnter.Add(open);
  }

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"animator", 1, &GateDoorAni::animator});
  }
};

}  // namespace Nuvor::Game
