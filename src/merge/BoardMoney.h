#pragma once

#include <cstdint>
#include <optional>

#include "engine/base/Vector.h"

namespace Nuvor::Game {

// Coins, gems and batteries that lie on the merge board until the player takes them.
class BoardMoney {
 public:
  struct Worth {
    uint32_t item = 0, count = 0;  // tItem id
  };
  // Of a thing, by its tIngredient id. Cash holds so many seconds of rent. None for what is no money.
  static std::optional<Worth> WorthOf(uint32_t ingredient);

  // It leaves its cell for the wallet, flying between two points of the screen. False, and nothing has
  // changed, when no money lies there.
  static bool Claim(int32_t cell, Engine::Vector2 start, Engine::Vector2 end);
};

}  // namespace Nuvor::Game
