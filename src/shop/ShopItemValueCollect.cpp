/*
 * Adds up what a drop group brings: amounts by item, and lasting bonuses by kind. The constructor
 * does the work in one pass, asking Business for the amount and BonusOf for the bonus of each
 * entry, and the getters read the result. BonusOf picks a table by item type and can be used
 * without a collected value. The result is a snapshot, so it has to be built again when the
 * player's situation changes.
 */
#include "shop/ShopItemValueCollect.h"

#include "core/tables/MallTables.h"
#include "core/tables/PetTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "engine/base/ToInt.h"
#include "shop/Business.h"

namespace Nuvor::Game {

using EnumDefine::ItemType, EnumDefine::ValueProperty;

namespace {

using ItemBonus = ShopItemValueCollect::ItemBonus;

ItemBonus OfPet(const Tables::tPets& pet) {
  // Of the values for the pet's bonus type the first one counts; an empty list means no bonus.
  const std::vector<int32_t>& values = pet.Bonuses(pet.bonusType);
  return values.empty() ? ItemBonus() : ItemBonus{pet.bonusType, static_cast<float>(values.front())};
}

ItemBonus OfWorker(const Tables::tShopworker& worker) {
  const auto kind = worker.incometype;
  // The kind decides which column holds the value. A worker with another income type adds nothing
  // here.
  if (kind == ValueProperty::OrderEnhance) return {kind, static_cast<float>(worker.incomeUP)};
  if (kind == ValueProperty::CookingSpeed) return {kind, static_cast<float>(worker.cookingSpeed)};
  return {};
}

}  // namespace

ShopItemValueCollect::ItemBonus ShopItemValueCollect::BonusOf(uint32_t itemId) {
  // The item row tells which table to ask next, and that table is searched with the same id. If
  // either row is missing the kind stays None and the value 0.
  const auto* const item = Table<Tables::tItem>::FindItemByID(itemId);
  if (!item) return {};
  if (item->itemType == ItemType::ShopEmployee) {
    const auto* const helper = Table<Tables::tShopEmployee>::FindItemByID(itemId);
    return helper ? ItemBonus{helper->propertyType, helper->propertyNum} : ItemBonus();
  }
  if (item->itemType == ItemType::Pet) {
    const auto* const pet = Table<Tables::tPets>::FindItemByID(itemId);
    return pet ? OfPet(*pet) : ItemBonus();
  }
  if (item->itemType == ItemType::StoreWorker) {
    const auto* const worker = Table<Tables::tShopworker>::FindItemByID(itemId);
    return worker ? OfWorker(*worker) : ItemBonus();
  }
  return {};
}

ShopItemValueCollect::ShopItemValueCollect(uint32_t dropId) {
  const auto* const group = Table<Tables::tDropGroup>::FindItemByID(dropId);
  if (!group) return;
  // Ids and counts are parallel lists. If their lengths differ, the surplus entries are ignored.
  for (size_t i = 0; i < std::min(group->itemIdGroups.size(), group->itemsCount.size()); ++i) {
    const uint32_t id = group->itemIdGroups[i];
    const auto* const item = Table<Tables::tItem>::FindItemByID(id);
    const float count = group->itemsCount[i];
    // An id that occurs twice is added up: 10 and 5 give 15. Without an item row the plain count
    // is used.
    itemNums[id] += item ? Business::AmountOf(*item, count) : Engine::ToInt<int32_t>(count);
    const ItemBonus bonus = BonusOf(id);
    // Items without a bonus add 0 under None. Bonuses of the same kind are summed across the pack.
    valuePropertys.at(static_cast<size_t>(bonus.kind)) += bonus.value;
  }
}

uint32_t ShopItemValueCollect::GetFirstNumValue() const {
  // The first item is that of the pack's order, not the one with the lowest id.
  return itemNums.Empty() ? 0 : static_cast<uint32_t>((*itemNums.begin()).second);
}

uint32_t ShopItemValueCollect::GetNumValueByItemId(uint32_t itemId) const {
  const int32_t* const count = itemNums.Find(itemId);
  return count ? static_cast<uint32_t>(*count) : 0;
}

}  // namespace Nuvor::Game
