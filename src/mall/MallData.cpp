/*
 * Finds the table rows behind saved stores and dishes, and bounds the times that a save may hold.
 * Rows are looked up anew at each call by id and level, so callers must expect null. LimitTimes
 * pairs each future time with the longest wait that the tables or settings give for it.
 */
#include "mall/MallData.h"

#include <algorithm>

#include "core/save/KeepTable.h"
#include "core/save/TimeLimit.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "mall/orders/CookingTime.h"

namespace Nuvor::Game {
namespace {

// One cook, one order after the other.
int64_t SecondsToCook(const std::vector<MallOrder>& orders) {
  float seconds = 0;
  for (const MallOrder& order : orders)
    for (const uint32_t dish : order.orderProduct) seconds += CookingTime::OfDish(order, dish);
  // The fraction is dropped once, from the sum: 2.6 and 2.6 make 5, not 4.
  return static_cast<int64_t>(seconds);
}

}  // namespace

const Tables::tStoretype* StoreData::StoretypeConfig() const {
  return Table<Tables::tStoretype>::FindItemByID(Id);
}

const Tables::tStorelevel* StoreData::StorelevelConfig() const {
  const Tables::tStorelevel* reached = nullptr;
  for (const Tables::tStorelevel& row : Table<Tables::tStorelevel>::TableValues()) {
    // Rows may come in any order and have gaps: at level 5, with rows for 1, 2 and 4, the one for
    // 4 is taken.
    if (row.storeID != Id || row.level > std::max<int64_t>(Lvl, 1)) continue;
    if (!reached || row.level > reached->level) reached = &row;
  }
  return reached;
}

const Tables::tStorelevel* StoreData::NextlevelConfig() const {
  const Tables::tStoretype* const type = StoretypeConfig();
  if (!type || std::cmp_greater_equal(Lvl, type->maxLvl)) return nullptr;
  const auto rows = Table<Tables::tStorelevel>::TableValues();
  const auto next = std::ranges::find_if(rows, [this](const Tables::tStorelevel& row) {
    // Here a gap isn't bridged: at level 4 without a row for 5 there is none. Levels 0 and 1 both
    // lead to 2.
    return row.storeID == Id && row.level == std::max<int64_t>(Lvl, 1) + 1;
  });
  return next == rows.end() ? nullptr : &*next;
}

const Tables::tMenu* MenuData::Config() const { return Table<Tables::tMenu>::FindItemByID(Id); }

void MallData::LimitTimes(TimeLimit& limit) {
  for (auto& [id, store] : DicStore) {
    // An order may have to wait for the others of its store, so each gets the time of the whole
    // queue.
    for (MallOrder& order : store.TakenOrders)
      limit.Future(order.doneTime, [&store = store] { return SecondsToCook(store.TakenOrders); });
    limit.Future(store.BuildTime, [&store = store] {
      const Tables::tStoretype* const row = store.StoretypeConfig();
      return row ? int64_t{row->buildingTime} : 0;
    });
  }
  limit.Future(OrderAutoReciveCDTime, [] { return int64_t{tGlobal::NumberOf(Setting::OrderTaking, 1)}; });
  limit.Future(OrderProductFastTimer, [] { return int64_t{tGlobal::NumberOf(Setting::FastCookingTime)}; });
  limit.Past(SeenTime);
  // Both settings of the frog are in minutes, the saved times in seconds.
  limit.Future(WaColdTime, [] { return int64_t{tGlobal::NumberOf(Setting::FrogPause)} * 60; });
  limit.Future(WaStayTime, [] { return int64_t{tGlobal::NumberOf(Setting::FrogStay)} * 60; });
}

template SavedTable SavedTable::Of<MallData>(int);

}  // namespace Nuvor::Game
