/*
 * Settles the answer to a story: pays its price, then leaves the decoration and the ending that
 * its row names. PriceOf serves both the test and the purchase, so they agree on item and count.
 */
#include "story/StoryChoice.h"

#include <cstdlib>

#include "core/GamePlayer.h"
#include "core/tables/StoryTables.h"
#include "core/wallet/BagController.h"
#include "engine/storage/Preferences.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "story/TreeHoldModel.h"

namespace Nuvor::Game {

std::pair<uint32_t, uint32_t> StoryChoice::PriceOf(const Outcome& outcome) {
  if (outcome.object1.size() < 2) return {0, 0};
  // The sign of the count is dropped: {5, -20} gives item 5 and count 20.
  return {static_cast<uint32_t>(outcome.object1[0]), static_cast<uint32_t>(std::abs(outcome.object1[1]))};
}

bool StoryChoice::MayChoose(const Outcome& outcome) {
  const auto [item, count] = PriceOf(outcome);
  return item == 0 || BagController::IsEnough(item, count);
}

bool StoryChoice::Choose(const Outcome& outcome, int64_t endingTime) {
  const auto [item, count] = PriceOf(outcome);
  // Payment comes before any change to the stories, so a refusal leaves them as they were.
  if (item != 0 && !BagController::TryPurchase(EPurchaseWay::TreeHole, item, count)) return false;
  Engine::Preferences::FlushSoon();
  TreeHoldModel& stories = The<TreeHoldModel>();
  if (!outcome.object2.empty()) stories.AddTreeHoleDecoration(outcome.object2);
  // Without an ending id no event is sent.
  if (outcome.object3 == 0) return true;
  stories.AddEndInfo(static_cast<uint32_t>(outcome.object3),
                     Framework::DateTimeExtensions::NowSeconds() + endingTime);
  Framework::EventEmitter::Emit(TreeHoleEndAddEvent());
  return true;
}

}  // namespace Nuvor::Game
