/*
 * Starts the free diamond time of a new save at the present moment and hands three stored times to
 * the time limit.
 */
#include "shop/ShopData.h"

#include "core/save/KeepTable.h"
#include "core/save/TimeLimit.h"
#include "foundation/ext/DateTimeExtensions.h"

namespace Nuvor::Game {

void ShopData::Creat() { LastFreeDiamondTime = Framework::DateTimeExtensions::NowSeconds(); }

void ShopData::LimitTimes(TimeLimit& limit) {
  // MonthCardEnd and GroupEndTime are ends that may lie ahead, so they stay out.
  for (int64_t* const time : {&TrialCardTime, &LastFreeDiamondTime, &LastFreeOrderTime}) limit.Past(*time);
}

template SavedTable SavedTable::Of<ShopData>(int);

}  // namespace Nuvor::Game
