/*
 * Passes the board's saved times to TimeLimit: those of generators and advert to Past, those of
 * stamina offers to EndOfDay.
 */
#include "merge/ComposeData.h"

#include "core/save/KeepTable.h"
#include "core/save/TimeLimit.h"

namespace Nuvor::Game {

void ComposeData::LimitTimes(TimeLimit& limit) {
  for (auto& [id, point] : ingredientPoints) limit.Past(point.overTime);
  for (auto& [id, offer] : staminaDict) limit.EndOfDay(offer.overTime);
  limit.Past(composeAdTime);
}

template SavedTable SavedTable::Of<ComposeData>(int);

}  // namespace Nuvor::Game
