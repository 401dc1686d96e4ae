#include "shop/PaidGoods.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Log.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using Tables::tShopItem, Tables::tShopPrice;

const tShopItem* PaidGoods::OfProduct(const std::string& productId) {
  const auto items = Table<tShopItem>::TableValues();
  const auto found = std::ranges::find_if(items, [&](const tShopItem& item) {
    const tShopPrice* const price = ShopModel::IsSoldHere(item) ? PriceOf(item) : nullptr;
    return price && price->GetIapId() == productId;
  });
  return found == items.end() ? nullptr : &*found;
}

const tShopPrice* PaidGoods::PriceOf(const tShopItem& item) {
  if (item.payType != EnumDefine::PayType::Money) return nullptr;
  const auto* const price = Table<tShopPrice>::FindItemByID(static_cast<uint32_t>(item.payNum));
  if (!price) Engine::Log::Error("shop item {0} has no price {1}", item.id, item.payNum);
  return price;
}

// Packs without a limit bring their diamonds twice the first time, and later a bonus.
RewardPolicy PaidGoods::PolicyOf(const tShopItem& item) {
  RewardPolicy policy{.way = EAddWay::Shop, .isOnlyOne = item.numLimit == 1, .isLoud = true};
  if (item.numLimit != 0) return policy;
  if (The<ShopModel>().BoughtBefore(item.id)) {
    policy.moreDiamonds = ShopModel::RepeatBonusOf(item);
  } else {
    policy.diamondTimes = 2;
  }
  return policy;
}

std::vector<RewardItem> PaidGoods::Preview(const tShopItem& item) {
  std::vector<RewardItem> goods;
  const auto add = [&goods](uint32_t id, int64_t count) {
    const auto* const thing = Table<Tables::tItem>::FindItemByID(id);
    const auto known = std::ranges::find(goods, id, &RewardItem::id);
    if (known != goods.end()) {
      known->count += static_cast<int32_t>(count);
    } else if (thing) {
      goods.push_back({.id = id, .count = static_cast<int32_t>(count), .icon = thing->spicon});
    }
  };
  const RewardPolicy policy = PolicyOf(item);
  const uint32_t diamonds = BagController::id_SOURCE_DIAMOND;
  for (const auto& [id, count] : ShopItemValueCollect(item.dropId).itemNums) {
    const auto* const thing = Table<Tables::tItem>::FindItemByID(id);
    if (thing && Business::IsOwned(*thing, policy.isOnlyOne)) {
      add(diamonds, thing->diamondValue);
    } else {
      add(id, id == diamonds ? int64_t{count} * policy.diamondTimes + policy.moreDiamonds : count);
    }
  }
  if (item.combination != 1) return goods;
  for (const uint32_t member : item.item_content) {
    const tShopItem* const part = Table<tShopItem>::FindItemByID(member);
    if (!part) continue;
    for (const RewardItem& good : Preview(*part)) add(good.id, good.count);
  }
  return goods;
}

}  // namespace Nuvor::Game
