#pragma once

#include <cstdint>

namespace Nuvor::Game {

// How rich the town takes the player to be: at least what they own is worth. Never falls.
class NetWorth {
 public:
  static uint32_t Now();

 private:
  // Written in the folders that know it: the wallet knows no feature.
  static int64_t OfHousesAndCars();
  static int64_t OfStores();
};

}  // namespace Nuvor::Game
