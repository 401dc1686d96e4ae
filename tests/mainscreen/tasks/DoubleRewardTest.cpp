/*
 * Takes and withdraws one reward in different orders and checks the cash paid and the number of
 * callbacks. Whichever comes first settles it, and later calls change nothing.
 */
#include "core/PlayerTest.h"
#include "mainscreen/tasks/DoubleReward.h"

namespace Nuvor::Game {
namespace {

using DoubleRewardTest = PlayerTest;

TEST_F(DoubleRewardTest, IsPaidOnceWhateverComes) {
  constexpr int64_t withdrawn = 0;
  const struct {
    uint32_t worth;
    std::vector<int64_t> taken;  // so many times, one after the other
    uint32_t paid, finished;
  } cases[] = {{12500, {1, 1}, 12500, 1},         {12500, {2, 2}, 25000, 1},
               {12500, {1, 2}, 12500, 1},         {12500, {2, 1}, 25000, 1},
               {12500, {withdrawn, 2}, 0, 0},     {12500, {1, withdrawn, 2}, 12500, 1},
               {1'500'000'000, {2}, INT32_MAX, 1}};
  for (const auto& each : cases) {
    Begin();
    uint32_t finished = 0;
    DoubleReward reward({.rewardType = BagController::id_SOURCE_CASH,
                         .rewardNum = each.worth,
                         .callback = [&] { ++finished; }});
    const uint32_t before = BagController::GetCashNum();
    for (const int64_t times : each.taken) {
      if (times == withdrawn) {
        reward.Withdraw();
      } else {
        reward.Take(times, {0, 0});
      }
    }
    EXPECT_EQ(BagController::GetCashNum() - before, each.paid);
    EXPECT_EQ(finished, each.finished);
  }
}

}  // namespace
}  // namespace Nuvor::Game
