#pragma once

#include <cstdint>

namespace Nuvor::Game {

// What a player by script does in the town. Each answers whether there was anything to do.
class TownWork {
 public:
  static bool Move();     // into the next building
  static bool Improve();  // great projects
  static bool FetchMoney();
  static bool BuyHome();
  static bool BuyCar();

  // What the next building costs, when the player has the stars for it; else 0.
  static uint32_t PriceOfNextBuilding();
};

}  // namespace Nuvor::Game
