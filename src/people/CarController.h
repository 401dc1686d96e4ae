#pragma once

namespace Nuvor::Game {

class EntityPerson;

// The boss's car before the house. It has none yet.
class CarController {
 public:
  static void NotifyNewCarComeToGate() {}
  // The boss has come to his desk, or is at home: the car stands there, or doesn't.
  static void SetInitPos(bool /*isDuty*/) {}
  static bool IsByBossCar(const EntityPerson&) { return false; }
  // He has come out, and drives home.
  static void PassengerReachCar() {}
};

}  // namespace Nuvor::Game
