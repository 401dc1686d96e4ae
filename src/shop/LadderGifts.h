#pragma once

#include <cstdint>
#include <vector>

namespace Nuvor::Game {

// Who climbs the weekly ladder of packs gets a gift at each step, once in each round.
class LadderGifts {
 public:
  static std::vector<uint32_t> Packs();  // of the ladder: tShopItem, in their order
  static int32_t Count();                // of steps with a gift; a late order may lead beyond them

  // The step is reached, and its gift still to be taken.
  static bool Waits(int32_t step);
  static bool IsAnyWaiting();

  // Gives it, and what luck adds. False when none waits there.
  static bool Take(int32_t step);
  // All that wait, before the next round begins.
  static void TakeAll();
};

}  // namespace Nuvor::Game
