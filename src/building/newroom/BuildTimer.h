#pragma once

#include <cstdint>

namespace Nuvor::Game {

// What is being built stands at a certain time, or as soon as somebody pays for it.
class BuildTimer {
 public:
  static int64_t SecondsLeft(int64_t end);
  // How far it is, from 0 to 1, when all of it takes so many seconds.
  static float Progress(int64_t end, int32_t seconds);
  // Diamonds, one for each minute begun.
  static uint32_t FinishCost(int64_t end);
};

}  // namespace Nuvor::Game
