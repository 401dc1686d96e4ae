#pragma once

#include <string>
#include <vector>

#include "core/RewardItem.h"
#include "core/tables/ShopTables.h"

namespace Nuvor::Game {

// What the player can do with an offer now. Month card, fund and piggy bank go on being useful after they
// were bought.
struct OfferState {
  enum class Act { Nothing, Buy, TakeDiamonds, OpenFund, OpenBank };

  Act act = Act::Nothing;
  uint32_t item = 0;  // tShopItem that is bought
  std::string text;   // on its button
  std::string formerPrice;
  bool waits = false;  // something that the player has paid for

  static OfferState Of(const Tables::tShopItem& offer);
  void Do() const;

  // What is sold under its name now: the piggy bank grows with each one that was emptied.
  static const Tables::tShopItem& GoodsOf(const Tables::tShopItem& offer);

  // While it is for sale, what would arrive: diamonds stand in the place of what the player has already.
  static std::vector<RewardItem> ContentsOf(const Tables::tShopItem& offer);

  // --- Which offers are special

  static bool IsMonthCard(uint32_t shopItem);
  static bool IsFund(uint32_t shopItem);
  static bool IsQuiet(uint32_t shopItem);  // no more adverts
  static bool IsPiggyBank(uint32_t shopItem);

  // When the month card has its next gift: "5h 20m".
  static std::string TimeToMidnight();
};

}  // namespace Nuvor::Game
