#pragma once

#include "core/tables/ShopTables.h"
#include "engine/base/Vector.h"

namespace Nuvor::Game {

// What the shop owes the player, for nothing or because it was paid for long ago. Claim pays it and notes
// that it was taken, in one step; when it can't be had now it changes nothing and answers false.
class ShopGifts {
 public:
  enum class Gift { Diamonds, Snack, Orders, MonthCard };

  static bool MayClaim(Gift gift);
  static bool Claim(Gift gift, Engine::Vector2 from = {0, 0});  // of the screen: what flies begins there

  // A step of the growth fund.
  static bool MayClaim(const Tables::tFund& step);
  static bool Claim(const Tables::tFund& step);
};

}  // namespace Nuvor::Game
