#pragma once

#include "core/tables/MergeTables.h"
#include "engine/base/Vector.h"

namespace Nuvor::Game {

// Stamina for an advert, some times a day, and then for its price. It flies between two points of the screen.
class StaminaShop {
 public:
  static bool MayClaim(const Tables::tStaminaShop& offer);
  // For an advert that has been watched. False, and nothing has changed, when none is left for today.
  static bool Claim(const Tables::tStaminaShop& offer, Engine::Vector2 start, Engine::Vector2 end);
  // False, and nothing has changed, when the player can't pay.
  static bool Buy(const Tables::tStaminaShop& offer, Engine::Vector2 start, Engine::Vector2 end);
};

}  // namespace Nuvor::Game
