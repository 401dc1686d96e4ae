/*
 * Compares what a shop purchase is said to bring with what arrives. The constructor lists the
 * previewed goods with the player's present count of each, the purchase follows, and ExpectKept
 * counts again and throws at the first difference. TryAll does this for the whole shop table
 * without going through the screens.
 */
#include "extras/autoplay/GoodsPromise.h"

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "engine/base/TextFormat.h"
#include "rooms/CompanyModel.h"
#include "shop/PaidGoods.h"
#include "shop/ShopData.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using EnumDefine::ItemType;

// Money and props by the purse, experience by that of all tenants, and of all others whether they are there.
int64_t GoodsPromise::CountOf(uint32_t id) {
  // The id must be in the item table, as the result is used unchecked.
  const auto& thing = *Table<Tables::tItem>::FindItemByID(id);
  if (thing.itemType == ItemType::Currency || thing.itemType == ItemType::Prop)
    return BagController::GetItemCount(id);
  // Whole cards: if one lasted 30 days, 65 days would count as 2.
  if (thing.itemType == ItemType::MonthCard)
    return The<ShopData>().MonthCardDay / tGlobal::NumberOf(Setting::MonthCardDays);
  // Owned counts as 1, otherwise 0.
  if (thing.itemType != ItemType::CompanyExp) return Business::IsOwned(thing, true);
  int64_t sum = 0;
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (room->CompanyId != 0) sum += The<CompanyModel>().GetCompanyData(room->CompanyId).Exp;
  }
  return sum;
}

GoodsPromise::GoodsPromise(const Tables::tShopItem& item) : item(item.id) {
  const uint32_t diamonds = BagController::id_SOURCE_DIAMOND;
  int64_t atOnce = 0;  // that the month card names in its words
  for (const RewardItem& good : PaidGoods::Preview(item)) {
    goods.push_back({good.id, CountOf(good.id), good.count});
    if (Table<Tables::tItem>::FindItemByID(good.id)->itemType == ItemType::MonthCard)
      atOnce += tGlobal::NumberOf(Setting::MonthCardAtOnce);
  }
  // Needs a second pass, since the diamonds may stand before the card in the list. With 100
  // diamonds and 300 at once from the card, the diamonds' entry promises 400.
  for (Good& good : goods) good.promised += good.id == diamonds ? atOnce : 0;
}

void GoodsPromise::ExpectKept() const {
  for (const Good& good : goods) {
    const int64_t come = CountOf(good.id) - good.before;
    if (come == good.promised) continue;
    throw Engine::StepFailed(Engine::Format("shop item {0} promised {1} of item {2}, and brought {3}", item,
                                            good.promised, good.id, come));
  }
}

void GoodsPromise::TryAll() {
  for (const Tables::tShopItem& item : Table<Tables::tShopItem>::TableValues()) {
    for (int time = 0; time < 2; ++time) {
      // Made anew each time, so the second delivery is previewed and counted from what the first
      // has left.
      const GoodsPromise promise(item);
      The<ShopModel>().PayResult(Framework::LocalCode::SUCCESS, item.id, false, false);
      promise.ExpectKept();
    }
  }
}

}  // namespace Nuvor::Game
