#pragma once

#include <cstdint>

namespace Nuvor::Game {

// Leads the player to what the town has for sale.
class TownWay {
 public:
  static void To(uint32_t building);  // by its tProperty id
  // False when the player lacks the stars for it, or lives in the last one.
  static bool ToNextHouse();
};

}  // namespace Nuvor::Game
