/*
 * Defines the messages about shop purchases, from the check of orders to the result with the items
 * gained.
 */
#pragma once

#include <cstdint>
#include <vector>

#include "core/RewardItem.h"
#include "core/tables/ShopTables.h"
#include "foundation/events/Event.h"

// Purchases.
namespace Nuvor::Game {

struct ShopPurchaseResultEvent : Framework::Event {
  uint32_t itemId = 0;  // shop item
  int32_t result = 0;
  bool showItemWindow = false;
  std::vector<RewardItem> getItems;
};
struct ShopCheckOrderEvent : Framework::Event {};
struct ShopGroupInfoEvent : Framework::Event {
  // Points to a row owned elsewhere, and is null until a sender sets it.
  const Tables::tShopItem* tShopItem = nullptr;
  bool isByPackage = false;
};

}  // namespace Nuvor::Game
