/*
 * Turns an employee's mood into a step from 1 to 4 by counting the limits it has passed.
 */
#include "people/EntityEmployee.h"

#include <algorithm>

#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {

int32_t EntityEmployee::MoodState() const {
  constexpr uint32_t limitsSetting = 24;
  constexpr std::ptrdiff_t limits = 3;  // there may be more, for other uses
  const tGlobal* const row = Table<tGlobal>::FindItemByID(limitsSetting);
  if (!row) return 1;
  const auto isPassed = [this](int32_t limit) { return GetMood() > static_cast<float>(limit); };
  // With limits 30, 60 and 90, a mood of 60 passes only the first and gives 2.
  const auto passed = std::ranges::count_if(row->intArrValue, isPassed);
  return 1 + static_cast<int32_t>(std::min(passed, limits));
}

}  // namespace Nuvor::Game
