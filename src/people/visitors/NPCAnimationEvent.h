#pragma once

#include <cstdint>

#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Nuvor::Game {

// On the sequence in which a visitor arrives and goes again: tells the game how far it is.
class NPCAnimationEvent final : public Engine::Component {
 public:
  // Makes it known to templates.
  static void RegisterClasses();

  int32_t eventId = 0;  // of tAD, or 100 for who comes at night

  void NotifyAnimationCarCome();
  void NotifyAnimationCarBrake();
  void NotifyCreatNPC();  // the visitor gets out, and the sequence waits for him
  void NotifyAnimationDone();

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"eventId", 1, &NPCAnimationEvent::eventId});
  }
};

}  // namespace Nuvor::Game
