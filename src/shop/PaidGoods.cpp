/*
 * Links products of the store to shop items and works out what a purchase brings. Preview starts
 * with the item's own drop group and, for a bundle, adds the contents of its members. PolicyOf
 * supplies the doubling or bonus for each item, so the list depends on what the player has bought
 * before.
 */
#include "shop/PaidGoods.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "engine/base/Log.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using Tables::tShopItem, Tables::tShopPrice;

const tShopItem* PaidGoods::OfProduct(const std::string& productId) {
  const auto items = Table<tShopItem>::TableValues();
  const auto found = std::ranges::find_if(items, [&](const tShopItem& item) {
    // Asked in this order so that items not sold here can't match and don't log a missing price.
    const tShopPrice* const price = ShopModel::IsSoldHere(item) ? PriceOf(item) : nullptr;
    return price && price->GetIapId() == productId;
  });
  return found == items.end() ? nullptr : &*found;
}

const tShopPrice* PaidGoods::PriceOf(const tShopItem& item) {
  if (item.payType != EnumDefine::PayType::Money) return nullptr;
  // For items sold for money, payNum is the id of a price row and not an amount.
  const auto* const price = Table<tShopPrice>::FindItemByID(static_cast<uint32_t>(item.payNum));
  if (!price) Engine::Log::Error("shop item {0} has no price {1}", item.id, item.payNum);
  return price;
}

// Packs without a limit bring their diamonds twice the first time, and later a bonus.
RewardPolicy PaidGoods::PolicyOf(const tShopItem& item) {
  RewardPolicy policy{.way = EAddWay::Shop, .isOnlyOne = item.numLimit == 1, .isLoud = true};
  // Anything with a limit stops here, without doubling or bonus; a limit of 1 also sets isOnlyOne.
  if (item.numLimit != 0) return policy;
  if (The<ShopModel>().BoughtBefore(item.id)) {
    policy.moreDiamonds = ShopModel::RepeatBonusOf(item);
  } else {
    policy.diamondTimes = 2;
  }
  return policy;
}

// One entry for each kind of goods.
static void Add(std::vector<RewardItem>& goods, const RewardItem& more) {
  const auto known = std::ranges::find(goods, more.id, &RewardItem::id);
  // 100 from a bundle and 50 of the same item from a member make one entry of 150. The cast to
  // void gives both branches the same type, as push_back returns nothing.
  known == goods.end() ? goods.push_back(more) : void(known->count += more.count);
}

std::vector<RewardItem> PaidGoods::Preview(const tShopItem& item) {
  std::vector<RewardItem> goods = WithoutMembers(item);
  if (item.combination != 1) return goods;
  // Members are previewed in full, each with its own policy, and may be bundles themselves. A
  // bundle must therefore never contain itself, even through a member, or this would not end.
  for (const uint32_t member : item.item_content) {
    const tShopItem* const part = Table<tShopItem>::FindItemByID(member);
    if (!part) continue;
    for (const RewardItem& good : Preview(*part)) Add(goods, good);
  }
  return goods;
}

std::vector<RewardItem> PaidGoods::WithoutMembers(const tShopItem& item) {
  std::vector<RewardItem> goods;
  const auto* const group = Table<Tables::tDropGroup>::FindItemByID(item.dropId);
  const RewardPolicy policy = PolicyOf(item);
  // Ids and counts are two lists read side by side, so the shorter one sets the end. Without a
  // group the loop doesn't run.
  for (size_t i = 0; group && i < std::min(group->itemIdGroups.size(), group->itemsCount.size()); ++i) {
    const auto* const thing = Table<Tables::tItem>::FindItemByID(group->itemIdGroups[i]);
    if (!thing) continue;
    RewardItem good = Business::Preview(*thing, group->itemsCount[i], policy);
    // Looked up again by the id that came back, since the preview may put diamonds in the place of
    // the item.
    const auto* const seen = Table<Tables::tItem>::FindItemByID(good.id);
    good.icon = seen ? seen->spicon : "";
    Add(goods, good);
  }
  return goods;
}

}  // namespace Nuvor::Game
