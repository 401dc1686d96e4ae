/*
 * Gives the kitchen's saved data its two time limits: the day for repeated draws, and the
 * configured period for the shop's goods.
 */
#include "mall/kitchen/DevMenuData.h"

#include "core/save/KeepTable.h"
#include "core/save/TimeLimit.h"
#include "core/tables/GlobalTable.h"

namespace Nuvor::Game {

void DevMenuData::LimitTimes(TimeLimit& limit) {
  limit.EndOfDay(reDevDay);
  limit.Future(devMenuShopRefreshCD, [] { return int64_t{tGlobal::NumberOf(Setting::IngredientsPeriod)}; });
}

template SavedTable SavedTable::Of<DevMenuData>(int);

}  // namespace Nuvor::Game
