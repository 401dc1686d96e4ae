#pragma once

#include "people/street/Passengers.h"
#include "people/street/Vehicle.h"

namespace Nuvor::Game {

// The bus that brings people to a house of one floor, and takes them home. It comes when somebody needs it,
// and waits for all who are on their way.
class BusController {
 public:
  // The scene stands.
  static void Init();
  static void CallBusToWork(Commuter& person) { Call(person); }
  static void CallBusToLeave(Commuter& person) { Call(person); }
  static Vehicle::Place CurPlace() { return bus.CurPlace(); }
  static bool IsAtStop() { return CurPlace() == Vehicle::Place::AtStop; }
  // Every frame.
  static void OnUpdate();
  // The scene is left.
  static void OnRelease();

 private:
  static void Call(Commuter& person);
  static void Come();
  static void Arrive();
  static void OnGone();

  static inline Vehicle bus;
  static inline Passengers passengers;
  static inline double untilNext = 0, untilLeaving = 0;  // seconds
  static inline bool isCalledAgain = false;              // while it was there
};

}  // namespace Nuvor::Game
