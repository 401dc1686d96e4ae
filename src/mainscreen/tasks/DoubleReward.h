#pragma once

#include <optional>

#include "core/events/WalletEvents.h"

namespace Nuvor::Game {

// A reward that waits for the player: it is paid once, however often it is tapped and whatever adverts
// answer.
class DoubleReward {
 public:
  explicit DoubleReward(const DoubleTipsEvent& reward) : reward(reward) {}

  // False when it was taken or withdrawn before. The icon flies from this pixel.
  bool Take(int64_t times, Engine::Vector2 from);
  void Withdraw() { reward.reset(); }

 private:
  std::optional<DoubleTipsEvent> reward;
};

}  // namespace Nuvor::Game
