/*
 * Pays a waiting reward at most once.
 */
#include "mainscreen/tasks/DoubleReward.h"

#include <algorithm>

#include "core/wallet/BagController.h"

namespace Nuvor::Game {

bool DoubleReward::Take(int64_t times, Engine::Vector2 from) {
  // Emptied before the payment and the callback, so a call from within them returns false.
  const std::optional<DoubleTipsEvent> taken = std::exchange(reward, std::nullopt);
  if (!taken) return false;
  // Capped at 2147483647, which the cast below keeps intact.
  const int64_t count = std::min<int64_t>(taken->rewardNum * times, INT32_MAX);
  BagController::AddItem(EAddWay::Task, taken->rewardType, static_cast<uint32_t>(count), from);
  taken->callback();
  return true;
}

}  // namespace Nuvor::Game
