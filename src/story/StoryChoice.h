#pragma once

#include <cstdint>
#include <utility>

namespace Nuvor::Game {

namespace Tables {
struct tTreeholeEvent;
}

// How the boss answers a story: what that costs, and how the story goes on.
class StoryChoice {
 public:
  using Outcome = Tables::tTreeholeEvent;

  // An item and its count; item 0 when the answer is free.
  static std::pair<uint32_t, uint32_t> PriceOf(const Outcome& outcome);
  static bool MayChoose(const Outcome& outcome);
  // Pays, and leaves a trace in the building and an ending, whose reward comes after `endingTime` seconds.
  // False, and nothing has changed, when it can't be paid.
  static bool Choose(const Outcome& outcome, int64_t endingTime);
};

}  // namespace Nuvor::Game
