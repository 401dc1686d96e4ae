#pragma once

#include <cstdint>
#include <string_view>

namespace Nuvor::Game {

// Keys of the walking routes in a building. Those that begin or end at a room are named after it
// ("Office_3ToGate", "Toilet_102FixToTranslate") and have no enumerators here: see FloorPathByName.
enum class EFloorPathType : int32_t {
  None = 0,
  GateToBus = 10000,
  GateToDismiss,
  TakeOutRack1ToDeliver,
  GateToManagerCar,
  DeliverTranslateToTranslate1,
  Circle1 = 20000,  // wander circles, up to Circle7
  Circle7 = 20006
};

// None for a name that no route can have.
EFloorPathType FloorPathByName(std::string_view name);

}  // namespace Nuvor::Game
