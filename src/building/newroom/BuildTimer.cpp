/*
 * Works out time left, progress and price of a building job from its end and the clock, so that
 * nothing has to count down.
 */
#include "building/newroom/BuildTimer.h"

#include <algorithm>

#include "foundation/ext/DateTimeExtensions.h"

namespace Nuvor::Game {

int64_t BuildTimer::SecondsLeft(int64_t end) {
  return std::max<int64_t>(end - Framework::DateTimeExtensions::NowSeconds(), 0);
}

float BuildTimer::Progress(int64_t end, int32_t seconds) {
  return 1 - static_cast<float>(SecondsLeft(end)) / static_cast<float>(std::max(seconds, 1));
}

// Rounds up: 61 seconds cost 2, 60 cost 1, none cost 0.
uint32_t BuildTimer::FinishCost(int64_t end) { return static_cast<uint32_t>((SecondsLeft(end) + 59) / 60); }

}  // namespace Nuvor::Game
