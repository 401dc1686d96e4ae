/*
 * Sets limits for two saved times: the day's end, and the next new goods, whose wait is read from
 * the settings.
 */
#include "mall/DevMenuData.h"

#include "core/save/TimeLimit.h"
#include "core/tables/GlobalTable.h"

namespace Nuvor::Game {

void DevMenuData::LimitTimes(TimeLimit& limit) {
  constexpr uint32_t secondsToNewGoods = 164;  // global setting
  limit.EndOfDay(reDevDay);
  limit.Future(devMenuShopRefreshCD, [] { return int64_t{tGlobal::NumberOf(secondsToNewGoods)}; });
}

}  // namespace Nuvor::Game
