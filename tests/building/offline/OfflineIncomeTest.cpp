/*
 * Moves the wall clock to play absences and checks what the player is offered on return, how an
 * offer survives until it is taken, and when a new day is announced. An offer begins with Start
 * after a launch or Resume after a pause, and ends with Take or GiveUp. The time away is kept
 * outside the OfflineIncome object, so a second object can stand for the next run of the game.
 */
#include "building/BuildingTest.h"
#include "building/offline/OfflineIncome.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"

namespace Nuvor::Game {
namespace {

// Rent is 30 for 30 s; away from the house the player gets half of it.
class OfflineIncomeTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    // Marks the moment from which absence is counted.
    House().UpdateOfflineTime();
  }
  static void StayAway(double hours) {
    Engine::ClockControl::ShiftWall(static_cast<int64_t>(hours * 3'600'000));
  }
};

TEST_F(OfflineIncomeTest, OffersWhatWasEarnedWithinTheLimit) {
  // Half of 1 a second is earned. 300 s away offer nothing; 301 s give 150.5, cut to 150. Five
  // hours count as 7200 s, the limit, and give 3600.
  const struct {
    double hours;
    uint32_t reward;
    int64_t away;
    double share;
  } cases[] = {{300.0 / 3600, 0, 0, 0},
               {301.0 / 3600, 150, 301, 301.0 / 7200},
               {1, 1800, 3600, 0.5},
               {5, 3600, 7200, 1}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.hours);
    // Clears the span left by the case before, whose offer was never taken and would be added to
    // this one.
    Floor().SetOfflineSpan({});
    House().UpdateOfflineTime();
    StayAway(each.hours);
    OfflineIncome income;
    EXPECT_EQ(income.Start(), each.reward > 0);
    EXPECT_EQ(income.Reward(), each.reward);
    if (each.reward == 0) continue;
    EXPECT_EQ(income.SecondsAway(), each.away);
    EXPECT_DOUBLE_EQ(income.ShareOfLimit(), each.share);
  }
  FillSettings({{Setting::OfflineHours, 30}});
  House().UpdateOfflineTime();
  Floor().SetOfflineSpan({});
  StayAway(25.5);
  OfflineIncome income;
  income.Start();
  // With a limit of 30 hours all 25.5 count, which would earn 45900, but the building stops at
  // 20000.
  EXPECT_EQ(income.SecondsAway(), 91800);
  EXPECT_EQ(income.Reward(), 20000u) << "the building has a limit of its own";
}

TEST_F(OfflineIncomeTest, PaysOnceAlsoWhenTheGameIsKilled) {
  StayAway(1);
  OfflineIncome killed;
  ASSERT_TRUE(killed.Start());
  OfflineIncome next;
  ASSERT_TRUE(next.Start());
  EXPECT_EQ(next.Reward(), 1800u);
  EXPECT_FALSE(next.Start()) << "once in a run";
  EXPECT_TRUE(next.Take(3));
  // Taking again still answers true but pays nothing: the purse holds 1800 times 3 once.
  EXPECT_TRUE(next.Take(3));
  EXPECT_EQ(BagController::GetCashNum(), 5400u);
  EXPECT_FALSE(OfflineIncome().Start());
}

TEST_F(OfflineIncomeTest, OffersWhatWasEarnedDuringALongPause) {
  OfflineIncome income;
  EXPECT_FALSE(income.Start());
  StayAway(300.0 / 3600);
  EXPECT_FALSE(income.Resume());
  StayAway(0.5);
  ASSERT_TRUE(income.Resume());
  EXPECT_FALSE(income.Resume()) << "counted already";
  StayAway(0.5);
  ASSERT_TRUE(income.Resume());
  // 300 + 1800 + 1800: the pause too short for an offer of its own is counted as well.
  EXPECT_EQ(income.SecondsAway(), 3900) << "the first offer was still open";
  EXPECT_TRUE(income.Take(1));
  EXPECT_FALSE(income.Resume());
  EXPECT_FALSE(OfflineIncome().Start());
}

TEST_F(OfflineIncomeTest, WaitsWhileThePurseIsFull) {
  Note<OffLineRewardEvent>([](const OffLineRewardEvent& event) { return event.isGet ? "closed" : "open"; });
  StayAway(1);
  OfflineIncome income;
  income.Start();
  BagController::AddItem(EAddWay::Earn30, BagController::id_SOURCE_CASH, 40000);
  // Take fails on a full purse and the offer isn't lost. Postponed, it grows by the next half hour
  // to 5400 s, hence 2700.
  EXPECT_FALSE(income.Take(1));
  income.Postpone();
  StayAway(0.5);
  OfflineIncome later;
  later.Start();
  EXPECT_EQ(later.Reward(), 2700u);
  // Giving up closes the offer without paying, so the cash stays as it was.
  later.GiveUp();
  EXPECT_EQ(TakeEvents(), "open closed ");
  EXPECT_EQ(BagController::GetCashNum(), 40000u);
}

TEST_F(OfflineIncomeTest, NoticesNewDaysButNoOldOnes) {
  Note<RefreshCashPackEvent>([](const RefreshCashPackEvent&) { return "day"; });
  OfflineIncome income;
  income.Start();
  income.UpdateTime();
  EXPECT_EQ(TakeEvents(), "");
  StayAway(24);
  income.UpdateTime();
  income.UpdateTime();
  EXPECT_EQ(TakeEvents(), "day ");
  // A clock put back by two days must not count as a new day.
  StayAway(-48);
  income.UpdateTime();
  EXPECT_EQ(TakeEvents(), "");
  Floor().SetOfflineTime({});
  income.UpdateTime();
  EXPECT_EQ(TakeEvents(), "") << "the very first time";
}

}  // namespace
}  // namespace Nuvor::Game
