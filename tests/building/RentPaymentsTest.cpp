/*
 * Checks when rent is paid: first the bare rule for the cash limit, then the timer of
 * RentPayments, and last the payments and the notice of a new day that HostController keeps going.
 */
#include "building/BuildingTest.h"
#include "building/RentPayments.h"
#include "core/events/ClockEvents.h"
#include "core/events/WalletEvents.h"
#include "mainscreen/HostController.h"

namespace Nuvor::Game {
namespace {

TEST(RentPayments, StopAtTheLimitButMayGoBeyondItOnce) {
  const struct {
    int64_t rent, cash, limit;
    // Rent is paid in full while the cash is below the limit, so 900 may become 1400, but at 1000
    // nothing more comes. A rent of 0 still passes at the limit itself. The last sum exceeds 32
    // bits and needs the int64_t.
    bool isPaid;
  } cases[] = {{500, 0, 1000, true},     {500, 500, 1000, true},
               {500, 900, 1000, true},   {500, 1000, 1000, false},
               {500, 1400, 1000, false}, {0, 1000, 1000, true},
               {0, 1400, 1000, false},   {INT32_MAX, INT32_MAX - 1, INT32_MAX, true}};
  for (const auto& each : cases) {
    EXPECT_EQ(RentPayments::IsPaid(each.rent, each.cash, each.limit), each.isPaid)
        << each.rent << " " << each.cash;
  }
}

// The boss's desk earns 30.
class RentTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    BagController::bagModel->SetCashLimit(1);
    Note<DisplayEarnEvent>([](const DisplayEarnEvent& event) { return std::to_string(event.earnNum); });
  }
};

TEST_F(RentTest, ComesEveryHalfMinuteAndOnceForALongFrame) {
  RentPayments rent;
  rent.Update(29.9);
  EXPECT_EQ(TakeEvents(), "");
  rent.Update(0.2);
  EXPECT_EQ(TakeEvents(), "30 ");
  // The long frame pays once and its remainder is dropped: if the 5 s beyond 90 were kept, the
  // next 29.9 s would bring another payment.
  rent.Update(95);
  rent.Update(29.9);
  EXPECT_EQ(TakeEvents(), "30 ");
  EXPECT_EQ(BagController::GetCashNum(), 60u);
}

TEST_F(RentTest, ComesOnceHoweverOftenTheMainScreenOpens) {
  HostController host;
  for (int i = 0; i < 3; ++i) {
    host.OnStartup(0);
    host.OnExited();
  }
  // Three openings must not leave three timers running; 61 s hold two payments.
  for (int i = 0; i < 61; ++i) Frame(1);
  EXPECT_EQ(TakeEvents(), "30 30 ");
}

TEST_F(RentTest, BeginsADayUntilTheBuildingHasNoticed) {
  HostController host;
  host.OnStartup(0);
  Note<UpdateTimeEvent>([](const UpdateTimeEvent&) { return "day"; });
  House().UpdateOfflineTime();
  Frame(1);
  EXPECT_EQ(TakeEvents(), "");
  // A full day later the event comes with every frame, until UpdateOfflineTime takes note of the
  // new day.
  Engine::ClockControl::ShiftWall(86'400'000);
  Frame(1);
  Frame(1);
  EXPECT_EQ(TakeEvents(), "day day ");
  House().UpdateOfflineTime();
  Frame(1);
  EXPECT_EQ(TakeEvents(), "");
}

}  // namespace
}  // namespace Nuvor::Game
