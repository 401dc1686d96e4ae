#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/physics/Area.h"

namespace Nuvor::Game {

// A zone at a lift or a glass door, which opens for a moment. Who comes meanwhile doesn't hold it.
class OfficeDoorTimerClose final : public Engine::Component {
 public:
  Engine::Ref<Engine::ClipPlayer> animator;  // with "open" and "close"

  void OnCreated() override;
  void OnFrame() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"animator", 1, &OfficeDoorTimerClose::animator});
  }

 private:
  void Open();

  Engine::Ref<Engine::Area> zone;
  double untilClosed = 0;  // seconds
};

}  // namespace Nuvor::Game
