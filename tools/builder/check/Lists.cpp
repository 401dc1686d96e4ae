/*
 * Checks lists whose length matters, and then prices and items whose values depend on other rows
 * or on their type. Constant tables at the top say which columns need a fixed count and which two
 * lists must be equally long. CheckSizes and CheckPairs walk through them, so a new rule of this
 * kind needs an entry and no new code. CheckProducts and CheckSecondCopies read the typed rows
 * directly.
 */
#include <map>

#include "builder/check/Content.h"
#include "builder/check/Rows.h"

namespace Builder {
namespace {

using namespace Nuvor::Game::Tables;
using Nuvor::Game::Setting;

// Gives the last field of an entry in sizes a readable name. Entries without it keep the default
// false, and then an empty list is reported too.
constexpr bool orNone = true;

// The game reads each value of these by its place.
constexpr struct {
  std::string_view table, column;
  size_t count;
  bool mayBeNone = false;
} sizes[] = {
    {"tFurniture", "cost", 2},
    {"tPropertyStaff", "cost", 2},
    {"tCompany", "starWork", 2},
    {"tCompany", "endWork", 2},
    {"tCompany", "odertime", 4},
    {"tCompany", "oderovertime", 2},
    {"tActivityAward", "reward", 1},
    {"tStoretype", "shopworkerUnlockstar", 3},
    {"tStoretype", "buildingcost", 2},
    {"tStoretype", "pathType", 3},
    {"tStoretype", "negativePath", 2},
    {"tStoretype", "petPath", 3},
    {"tStorelevel", "levelupCost", 2},
    {"tMenu", "recurringReward", 2},
    {"tMenu", "unlockLevel", 2},
    {"tIngredientShop", "content", 2},
    {"tStaminaShop", "content", 2},
    {"tStaminaShop", "price", 2},
    {"tPets", "uisize", 2},
    {"tShopItem", "screenColors", 2, orNone},
    {"tTreeholeEvent", "object1", 2, orNone},
    {"tTreeholeCondition", "triggerName", 1},
};

// For each value of the one there is one of the other.
constexpr struct {
  std::string_view table, column, other;
} pairs[] = {{"tDropGroup", "itemIdGroups", "itemsCount"},
             {"tAD", "eventScene", "eventCD"},
             {"tCompany", "expMax", "base_rent"}};
// The second of each two is the one that a mismatch is reported at.
constexpr std::pair<Setting, Setting> pairedSettings[] = {{Setting::PiggyNeeds, Setting::PiggyPacks},
                                                          {Setting::MovingBuildings, Setting::MovingPacks},
                                                          {Setting::StarSteps, Setting::StarPacks},
                                                          {Setting::OrderStars, Setting::OrderSeconds},
                                                          {Setting::ChainRows, Setting::Chains}};

void CheckSizes(const Rows& rows, Problems& problems) {
  for (const auto& size : sizes) {
    for (const auto& [row, count] : rows.SizesOf(size.table, size.column)) {
      // For screenColors 0 and 2 values pass and 1 is reported; for cost 0 is reported as well.
      if (count == size.count || (count == 0 && size.mayBeNone)) continue;
      problems.Add(PlaceOf(size.table, row, size.column), "must have {0} values, not {1}", size.count, count);
    }
  }
}

void CheckPairs(const Content& content, const Rows& rows, Problems& problems) {
  for (const auto& pair : pairs) {
    const std::map<uint32_t, size_t> others = rows.SizesOf(pair.table, pair.other);
    for (const auto& [row, count] : rows.SizesOf(pair.table, pair.column)) {
      // at() throws for a row it doesn't know, so SizesOf must list the same rows for both columns
      // of a table.
      if (others.at(row) != count)
        problems.Add(PlaceOf(pair.table, row, pair.other), "must have as many values as {0}", pair.column);
    }
  }
  for (const auto& [setting, other] : pairedSettings) {
    const auto *row = FindRow(content, setting), *otherRow = FindRow(content, other);
    // Two empty lists are equally long and pass; if either setting has no row, nothing is
    // compared.
    if (row && otherRow && row->intArrValue.size() != otherRow->intArrValue.size())
      problems.Add(PlaceOf(other), "must have as many values as row {0}", row->id);
  }
}

// An order that was paid is known by its product alone.
void CheckProducts(const tTableRoot& tables, Problems& problems) {
  // Pointers to members let one loop handle all these columns in the same way.
  constexpr std::string tShopPrice::*columns[] = {
      &tShopPrice::iapId_wx,  &tShopPrice::iapId_qudao, &tShopPrice::iapId_en,     &tShopPrice::ios_iapId_en,
      &tShopPrice::iapId_ios, &tShopPrice::iapId_oumei, &tShopPrice::iapId_hanguo, &tShopPrice::iapId_riben};
  for (const auto column : columns) {
    // Starts anew for each column: a product may stand in two columns, but not in two rows of the
    // same column.
    std::map<std::string, uint32_t> products;
    for (const tShopPrice& price : tables.tShopPrice.items) {
      // emplace keeps the entry that came first and returns it. If rows 1, 4 and 7 share a
      // product, 4 and 7 are both reported against row 1.
      const auto [first, isNew] = products.emplace(price.*column, price.id);
      if (!isNew)
        problems.Add(PlaceOf("tShopPrice", price.id), "sells {0} like row {1}", first->first, first->second);
    }
  }
  for (const tShopItem& item : tables.tShopItem.items) {
    // With payment in money, payNum is the id of a tShopPrice row; for other ways to pay it isn't
    // looked up.
    if (item.payType == Nuvor::Game::EnumDefine::PayType::Money && !FindRow(tables.tShopPrice, item.payNum))
      problems.Add(PlaceOf("tShopItem", item.id, "payNum"), "tShopPrice has no row {0}", item.payNum);
  }
}

// Nobody gets a second one of these.
void CheckSecondCopies(const tTableRoot& tables, Problems& problems) {
  using enum Nuvor::Game::EnumDefine::ItemType;
  for (const tItem& item : tables.tItem.items) {
    const bool isOneEnough =
        item.itemType == ShopEmployee || item.itemType == Pet || item.itemType == StoreWorker;
    if (isOneEnough && item.diamondValue == 0)
      problems.Add(PlaceOf("tItem", item.id, "diamondValue"), "must be above 0: who has it gets diamonds");
  }
}

}  // namespace

void CheckLists(const Content& content, Problems& problems) {
  const Rows rows(content.tables);
  CheckSizes(rows, problems);
  CheckPairs(content, rows, problems);
  CheckProducts(content.tables, problems);
  CheckSecondCopies(content.tables, problems);
}

}  // namespace Builder
