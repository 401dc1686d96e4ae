#pragma once

#include <cstdint>
#include <vector>

namespace Nuvor::Game {

// Who climbs the weekly ladder of packs gets a gift at each step, once in each round.
class LadderGifts {
 public:
  static std::vector<uint32_t> Packs();  // of the ladder: tShopItem, in their order
  static int32_t Count();                // of steps with a gift

  // The step is reached, and its gift still to be taken.
  static bool Waits(int32_t step);
  static bool IsAnyWaiting();

  // Something was bought: when it is the next pack, its step is reached. A pack that comes late, maybe in the
  // next round, brings its gift along. False when the ladder has no such pack.
  static bool Climb(uint32_t pack);

  // Gives it, and what luck adds. False when none waits there.
  static bool Take(int32_t step);
  // All that wait, before the next round begins.
  static void TakeAll();
};

}  // namespace Nuvor::Game
