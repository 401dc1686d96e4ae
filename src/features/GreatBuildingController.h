#pragma once

#include <cstdint>

namespace Nuvor::Game {

// The town's great projects. There are none yet.
class GreatBuildingController {
 public:
  static int32_t GetBuildingPower() { return 0; }
  static int32_t GetBuildingMood() { return 0; }  // for every employee
  // Pays what they have earned in so many seconds without the player.
  static void OfflineCash(double /*seconds*/) {}
};

}  // namespace Nuvor::Game
