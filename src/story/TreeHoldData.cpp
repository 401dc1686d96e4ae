/*
 * Hands the award time of each saved ending to the limit, with the longest endingTime in the table
 * as the measure.
 */
#include "story/TreeHoldData.h"

#include <algorithm>

#include "core/save/KeepTable.h"
#include "core/save/TimeLimit.h"
#include "core/tables/StoryTables.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {

void TreeHoldData::LimitTimes(TimeLimit& limit) {
  using Tables::tTreeholeCondition;
  const auto longestWait = [] {
    const auto stories = Table<tTreeholeCondition>::TableValues();
    const auto slowest = std::ranges::max_element(stories, {}, &tTreeholeCondition::endingTime);
    // With waits of 60, 3600 and 600 this gives 3600; an empty table gives 0.
    return slowest == stories.end() ? 0 : int64_t{slowest->endingTime};
  };
  for (auto& [id, ending] : DicEndInfo) limit.Future(ending.awardTime, longestWait);
}

template SavedTable SavedTable::Of<TreeHoldData>(int);

}  // namespace Nuvor::Game
