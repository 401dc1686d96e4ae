// The part of ShopModel that knows what is for sale, and what it comes to for this player.

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "engine/base/ToInt.h"
#include "foundation/KnownIds.h"
#include "foundation/settings/PackageSetting.h"
#include "mall/MallModel.h"
#include "rooms/CompanyModel.h"
#include "shop/Business.h"
#include "shop/ShopModel.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {

using Tables::tShopItem;

namespace {

const TextId lockedText{1607}, noStoreText{18424}, haveForeverText{18425}, knowAllText{18426},
    smallerText{18427}, noSmileText{18429}, noTenantText{18430};

// That it brings to each tenant; 0 when it is something else.
float HoursOfStudy(const tShopItem& pack) {
  // The first entry of the drop group decides, and its count is read as hours. A missing group or
  // an empty list gives 0, which callers take as not being a study pack.
  const auto* const group = Table<Tables::tDropGroup>::FindItemByID(pack.dropId);
  if (!group || group->itemIdGroups.empty() || group->itemsCount.empty()) return 0;
  const auto* const thing = Table<Tables::tItem>::FindItemByID(group->itemIdGroups.front());
  return thing && thing->itemType == EnumDefine::ItemType::CompanyExp ? group->itemsCount.front() : 0;
}

double WouldTeach(float hours) {
  return static_cast<double>(The<CompanyModel>().WouldLearn(Engine::ToInt<int32_t>(hours * 3600)));
}

// Nobody learns beyond the next level.
uint32_t WhyNoStudy(const tShopItem& pack, float hours) {
  constexpr double nearlyAll = 0.8;
  if (!The<CompanyModel>().HasTenant()) return noTenantText;
  const double all = WouldTeach(hours);
  // Answered before the search below: with nothing to learn the threshold there would be 0, and a
  // pack of 0 hours could pass it.
  if (all == 0) return knowAllText;
  // A pack is too much when one with fewer hours and the same pay type teaches at least 80 percent
  // as much. If this one would teach 1000 and a smaller one 850, the smaller one is advised. Packs
  // of another pay type count as 0 hours.
  const bool isTooMuch = std::ranges::any_of(Table<tShopItem>::TableValues(), [&](const tShopItem& other) {
    const float less = other.payType == pack.payType ? HoursOfStudy(other) : 0;
    return less < hours && WouldTeach(less) >= nearlyAll * all;
  });
  return isTooMuch ? smallerText : 0;
}

// Cooks and pets help there.
bool IsForStores(uint32_t item) {
  const auto* const thing = Table<Tables::tItem>::FindItemByID(item);
  return thing && (thing->itemType == EnumDefine::ItemType::StoreWorker ||
                   thing->itemType == EnumDefine::ItemType::Pet);
}

}  // namespace

bool ShopModel::IsSoldHere(const tShopItem& item) {
  // A diamondShow of 0 means all channels; another value must equal the channel of this package.
  return item.diamondShow == 0 ||
         item.diamondShow == static_cast<int32_t>(Base::PackageSetting::Instance().ShopChannel);
}

bool ShopModel::IsUnlocked(const tShopItem& item) {
  // The two values are what is asked for and how much of it. {-1, 12} asks for building 12, {5,
  // 30} for 30 of item 5. With fewer than two values nothing is asked.
  if (item.param2.size() < 2) return true;
  const auto needed = static_cast<uint32_t>(item.param2[1]);
  if (item.param2[0] == -1) return The<PropertyModel>().IsBoughtBuilding(needed);
  return BagController::IsEnough(static_cast<uint32_t>(item.param2[0]), needed);
}

bool ShopModel::IsOfUse(const tShopItem& item) const {
  if (!CheckShopItemEnable(item.id)) return false;
  const auto* const contents = Table<Tables::tDropGroup>::FindItemByID(item.dropId);
  // One item that isn't owned yet is enough to make the pack useful, and an id without a table row
  // counts as not owned. A missing drop group also leaves the pack useful, but a group with an
  // empty list does not, since all_of holds for an empty list.
  return !contents || !std::ranges::all_of(contents->itemIdGroups, [&](uint32_t id) {
    const auto* const thing = Table<Tables::tItem>::FindItemByID(id);
    return thing && Business::IsOwned(*thing, item.numLimit == 1);
  });
}

uint32_t ShopModel::WhyNoOrders() {
  // Whoever has orders for good gains nothing from minutes of them, so this reason is given even
  // when there is no store either.
  if (BagController::IsEnough(KnownItems::permanentOrders, 1)) return haveForeverText;
  return The<MallModel>().StoreCount() > 0 ? 0 : noStoreText;
}

bool ShopModel::IsTooEarly(const tShopItem& item) {
  const auto* const contents = Table<Tables::tDropGroup>::FindItemByID(item.dropId);
  // One such item anywhere in the pack is enough here, whereas WhyNot looks at the first item
  // alone.
  return contents && std::ranges::any_of(contents->itemIdGroups, IsForStores) &&
         The<MallModel>().StoreCount() == 0;
}

uint32_t ShopModel::WhyNot(const tShopItem& item) const {
  const float hours = HoursOfStudy(item);
  // Study packs are judged by what tenants can still learn, and the tests further down don't apply
  // to them.
  if (hours > 0) return WhyNoStudy(item, hours);
  const ShopItemValueCollect value = GetShopItemValue(item.id);
  // This also catches an empty pack, so begin() on the next line has an element to read.
  if (value.GetFirstNumValue() == 0) return lockedText;
  const uint32_t first = (*value.itemNums.begin()).first;
  if (first == KnownItems::minutesOfOrders || first == KnownItems::permanentOrders) return WhyNoOrders();
  if (IsForStores(first) && The<MallModel>().StoreCount() == 0) return noStoreText;
  const float mood = value.Bonus(EnumDefine::ValueProperty::MoodImprove);
  // Reached when the first item raised no objection. The mood bonus is the sum over the whole
  // pack, so two helpers that add 2 and 3 are judged as 5.
  return mood > 0 && !The<CompanyModel>().WouldSmileMore(mood) ? noSmileText : 0;
}

uint32_t ShopModel::RepeatBonusOf(const tShopItem& item) {
  // Here the first value of param2 is the id of a drop group, while IsUnlocked reads the same
  // field as a condition. The bonus is the count of that group's first entry.
  if (item.param2.empty()) return 0;
  const auto* const bonus = Table<Tables::tDropGroup>::FindItemByID(static_cast<uint32_t>(item.param2[0]));
  return bonus && !bonus->itemsCount.empty() ? Engine::ToInt<uint32_t>(bonus->itemsCount[0]) : 0;
}

ShopItemValueCollect ShopModel::GetShopItemValue(uint32_t shopItemId) const {
  const tShopItem* const item = Table<tShopItem>::FindItemByID(shopItemId);
  // An unknown item falls back to drop group 0, and the value stays empty when the table has no
  // such group.
  return ShopItemValueCollect(item ? item->dropId : 0);
}

EnumDefine::ValueProperty ShopModel::GetSingleItemBuff(uint32_t shopItemId) const {
  const ShopItemValueCollect value = GetShopItemValue(shopItemId);
  // The items come in the order of the pack, so with several bonuses the earliest one wins.
  for (const auto& [id, count] : value.itemNums) {
    const auto kind = ShopItemValueCollect::BonusOf(id).kind;
    if (kind != EnumDefine::ValueProperty::None) return kind;
  }
  return EnumDefine::ValueProperty::None;
}

}  // namespace Nuvor::Game
