#pragma once

#include <cstdint>

#include "core/tables/MallTables.h"
#include "mall/GainWay.h"

namespace Nuvor::Game {

// The next level of a store: what it takes, and what it brings.
class StoreUpgrade {
 public:
  struct Offer {
    uint32_t storeId = 0;
    uint32_t owned = 0;                         // level now
    const Tables::tStorelevel* left = nullptr;  // sets the price, and pays its bonuses when it is left
    const Tables::tStorelevel* next = nullptr;  // brings its dishes; none at the top

    uint32_t Currency() const { return static_cast<uint32_t>(left->levelupCost[0]); }
    uint32_t Price() const { return static_cast<uint32_t>(left->levelupCost[1]); }
  };
  static Offer OfferFor(uint32_t storeId);

  enum class Answer {
    Yes,
    Outdated,  // it isn't open, or has been bought since the offer was made
    TopLevel,
    Stars,
    Money
  };
  // The first thing that is in the way.
  static Answer MayBuy(const Offer& offer);
  static bool CanBuy(uint32_t storeId) { return MayBuy(OfferFor(storeId)) == Answer::Yes; }

  // Pays, and the store has its level, the player the bonuses, which fly that way; false, and nothing has
  // changed, when it may not be bought.
  static bool Buy(const Offer& offer, const GainWay& way = {});
};

}  // namespace Nuvor::Game
