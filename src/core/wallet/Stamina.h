#pragma once

#include <cstdint>

namespace Nuvor::Game {

// Strength for the merge board. It grows back by one point at a time, also while the game is closed, up to
// its limit.
class Stamina {
 public:
  // From now on, for the whole run.
  static void Start();
  static uint32_t Limit();
  static float SecondsToNext() { return untilNext; }

 private:
  static void CatchUp();
  static void Step();

  static inline float untilNext = 0;  // seconds
  static inline int64_t ticker = 0;
};

}  // namespace Nuvor::Game
