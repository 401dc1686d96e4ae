/*
 * Clamps saved times against one reading of the clock, taken at construction, and remembers
 * whether any was altered.
 */
#include "core/save/TimeLimit.h"

#include <algorithm>

#include "foundation/ext/DateTimeExtensions.h"

namespace Nuvor::Game {

TimeLimit::TimeLimit() : now(Framework::DateTimeExtensions::NowSeconds()) {}

void TimeLimit::Past(int64_t& time) { Set(time, std::clamp<int64_t>(time, 0, now)); }

// With now 1000 and a longest of 300, 5000 becomes 1300 while 1200 stays.
void TimeLimit::Future(int64_t& time, Engine::FunctionRef<int64_t()> longest) {
  if (time <= now) return Past(time);
  Set(time, std::min(time, now + longest()));
}

void TimeLimit::EndOfDay(int64_t& time) {
  constexpr int64_t longestDay = 25 * 3600;  // the clocks go back
  Future(time, [] { return longestDay; });
}

void TimeLimit::Set(int64_t& time, int64_t right) {
  hasChanged = hasChanged || time != right;
  time = right;
}

}  // namespace Nuvor::Game
