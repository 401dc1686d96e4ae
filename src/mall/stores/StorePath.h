#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Game {

// Ways on which people go in the mall. Tables name most of them, by these numbers.
enum EStorePath : int32_t {
  InitToParkinglot = 1,
  DoorToParkinglot = 8,
  ParkinglotToLeave = 9,
  PNpc_InitToPoint = 100,
  PNpc_ToLeave = 101,
  WaPath = 400
};

// The name that the scene knows it by; empty for none.
std::string NameOfStorePath(int32_t path);

}  // namespace Nuvor::Game
