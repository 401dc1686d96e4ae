#pragma once

#include <cstdint>

#include "engine/base/DateTime.h"

namespace Nuvor::Game {

// The player's own clock: all that the game calls "now". It runs with the device's clock but never goes back
// with it. So whoever puts the device's clock back and forward again earns nothing twice and loses nothing,
// and when a wrong clock is put right, everything goes on as if it had never been wrong.
class PlayerClock {
 public:
  // When a save is opened, each frame, and when the game wakes up.
  static void Follow();

  // Whether another day has begun since. A flight west may put the calendar back by a day, which doesn't
  // count anew.
  static bool IsNewDay(Engine::DateTime last);

  // How far it is ahead of the device's clock, which has moved on by `passed` seconds, or back.
  static int64_t Lead(int64_t before, int64_t passed);
};

}  // namespace Nuvor::Game
