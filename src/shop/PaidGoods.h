#pragma once

#include <string>
#include <vector>

#include "core/RewardItem.h"
#include "core/tables/ShopTables.h"
#include "shop/Business.h"

namespace Nuvor::Game {

// What the player gets for money.
class PaidGoods {
 public:
  // What the store calls a product here; none when nobody knows it. When two items share one, the first is
  // sold.
  static const Tables::tShopItem* OfProduct(const std::string& productId);
  // What it costs; none when it isn't sold for money.
  static const Tables::tShopPrice* PriceOf(const Tables::tShopItem& item);
  // How they are handed over now.
  static RewardPolicy PolicyOf(const Tables::tShopItem& item);
  // All that would arrive now, also of what a bundle holds. Every screen that sells something shows this.
  static std::vector<RewardItem> Preview(const Tables::tShopItem& item);
  // Of a bundle only what it adds to its members.
  static std::vector<RewardItem> WithoutMembers(const Tables::tShopItem& item);
};

}  // namespace Nuvor::Game
