#pragma once

#include <cstdint>

#include "engine/base/Clock.h"

namespace Nuvor::Game {

// Lessons that want the player's whole attention show one at a time. One that waits for something, like a
// room that is being built, lets others pass.
class GuideStage {
 public:
  static bool IsFree() { return Engine::Clock::runTime - seenAt >= pause; }
  static bool IsShowing() { return Engine::Clock::runTime - seenAt < aMoment; }
  static bool IsFreeFor(uint32_t gid) { return holder == gid || (IsFree() && !IsCheering()); }
  // Every frame in which the group shows something.
  static void Take(uint32_t gid) {
    holder = gid;
    seenAt = Engine::Clock::runTime;
  }
  // It has ended.
  static void Leave(uint32_t gid) {
    if (holder == gid) seenAt = -pause;
  }

  // The player gets something, or a room is ready: nobody speaks for a moment.
  static void Cheer() { cheeredAt = Engine::Clock::runTime; }
  static bool IsCheering() { return Engine::Clock::runTime - cheeredAt < joy; }

  // The program ends.
  static void Clear() {
    holder = 0;
    seenAt = -pause;
    cheeredAt = -joy;
  }

 private:
  static constexpr double pause = 3;      // seconds between two steps
  static constexpr double joy = 2;        // seconds after a reward
  static constexpr double aMoment = 0.2;  // from one step to the next
  static inline uint32_t holder = 0;
  static inline double seenAt = -pause, cheeredAt = -joy;
};

}  // namespace Nuvor::Game
