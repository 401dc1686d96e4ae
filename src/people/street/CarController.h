#pragma once

#include "people/street/Passengers.h"
#include "people/street/Vehicle.h"

namespace Nuvor::Game {

class EntityPerson;

// The boss's car, when he has one. In a house of one floor he drives to work and home in it; elsewhere it
// stands before the house.
class CarController {
 public:
  // The scene stands.
  static void Init();
  // The boss has a place in the scene. The car is there when he is.
  static void SetInitPos(bool isDuty);
  // Every frame.
  static void OnUpdate();
  // The scene is left.
  static void OnRelease();

  static Vehicle::Place CurPlace() { return car.CurPlace(); }
  static bool IsByBossCar(const EntityPerson& person);
  static void NotifyToCome(Commuter& boss) { Call(boss); }
  static void NotifyToLeave(Commuter& boss) { Call(boss); }
  // He has got in, and drives home.
  static void PassengerReachCar();

  // The player has bought a car: the view goes along while the boss drives up in it.
  static void NotifyNewCarComeToGate();
  // He has chosen another one, which takes the place of the old one.
  static void ChangeOtherCar();
  // Before it is sold.
  static void SellCar(uint32_t carId);

 private:
  static void Call(Commuter& boss);
  static void Come();
  static void OnGone();
  static void EndShow();

  static inline Vehicle car;
  static inline Passengers passengers;
  static inline bool isShown = false;  // as a new one
};

}  // namespace Nuvor::Game
