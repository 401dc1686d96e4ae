#pragma once

#include <cstdint>

#include "core/tables/MallTables.h"

namespace Nuvor::Game {

// How a store comes to cook one more dish.
class NewDish {
 public:
  enum class Answer {
    Buy,         // for diamonds
    Invent,      // only in the kitchen
    LevelFirst,  // of the store
    Cooked       // it does already
  };
  static Answer WayTo(uint32_t storeId, const Tables::tMenu& dish);
  static uint32_t Price(const Tables::tMenu& dish) { return static_cast<uint32_t>(dish.learnPrice); }

  // Pays, and the store cooks it; false, and nothing has changed, when it can't be bought.
  static bool Buy(uint32_t storeId, const Tables::tMenu& dish);
};

}  // namespace Nuvor::Game
