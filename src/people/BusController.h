#pragma once

#include <deque>

#include "building/FloorPathType.h"
#include "engine/base/Ref.h"

namespace Nuvor::Game {

class Commuter;

// Brings people to a house of one floor, and home. The bus itself doesn't come yet: they walk round the
// corner, one after the other.
class BusController {
 public:
  static void CallBusToWork(Commuter& person) { Wait(person); }
  static void CallBusToLeave(Commuter& person) { Wait(person); }
  static EFloorPathType PathToStop() { return EFloorPathType::GateToDismiss; }

  // Every frame.
  static void OnUpdate();
  // The scene is left.
  static void OnRelease();

 private:
  static void Wait(Commuter& person);

  static inline std::deque<Engine::Ref<Commuter>> passengers;
  static inline double untilNext = 0;
};

}  // namespace Nuvor::Game
