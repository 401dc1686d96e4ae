/*
 * Runs the mall through many game days and watches that orders keep flowing: none may hold up the
 * kitchen for long, and the income must add up to the last coin. A second test checks for which
 * appointed times an order that nobody has begun runs out.
 */
#include <map>

#include "building/GameTimeManager.h"
#include "core/events/MallEvents.h"
#include "engine/base/Random.h"
#include "mall/SmallMall.h"
#include "mall/stores/StoreManager.h"
#include "people/figures/EntityDelivery.h"

namespace Nuvor::Game {
namespace {

class OrderRoadTest : public SmallMall {
 protected:
  // A courier counts as away when flagged outScene. With no couriers at all this holds too,
  // because all_of is true for an empty list.
  static bool AreCouriersAway() {
    return std::ranges::all_of(PersonManager::Persons(), [](const auto& person) {
      return person->EntityType != EntityType::Delivery || person->HasFlag(EntityFlag::outScene);
    });
  }
  static int64_t Hour() { return GameTimeManager::GetCurrGameTime().hour; }
};

// The player takes orders now and then, and not all.
TEST_F(OrderRoadTest, NoStoreEverStandsStill) {
  constexpr int days = 30;
  std::map<uint32_t, int> finished;
  int64_t income = 0;
  // Counting by order id, not in total, lets the check at the end tell one order reported twice
  // from two orders.
  Framework::EventEmitter::Register(typeid(OrderFinishEvent), [&](Framework::Event& event) {
    const uint32_t order = static_cast<OrderFinishEvent&>(event).orderId;
    ++finished[order];
    income += Mall().orders.IncomeOf(*Mall().orders.GetOrderInfo(order));
  });
  Open();
  Pass(1);
  double atOneOrder = 0, longest = 0;
  int64_t fetched = 0;
  int nights = 0;
  for (double seconds = 0; seconds < days * 2160; seconds += 5) {
    const uint32_t order = Kitchen().CurOrderId;
    Pass(5);
    // Grows only while the same order is there before and after a step; a change or an idle
    // kitchen sets it back to 0. An order seen at four checks in a row has reached 15.
    atOneOrder = order != 0 && Kitchen().CurOrderId == order ? atOneOrder + 5 : 0;
    longest = std::max(longest, atOneOrder);
    for (const MallOrder& waiting : Mall().orders.ListOrders) {
      if (Engine::Random::Play().Below(0, 10) == 0) Mall().orders.ReciveOrder(waiting.orderUId);
    }
    if (Mall().IsFull(kitchen)) {
      // Read before it is taken, because the last check adds up what was fetched and what still
      // lies in the store.
      fetched += Mall().GetStoreData(kitchen)->OrderCanTakeTotalIncome;
      Mall().TakeOrderTotalIncome(kitchen);
    }
    // Only the last hour of a day with the store at rest is of interest below. The count of nights
    // proves that this came about at all.
    if (Hour() != 23 || Mall().CheckStoreWorkState()) continue;
    ++nights;
    EXPECT_EQ(Kitchen().CurOrderId, 0u);
    EXPECT_FALSE(Kitchen().OnDuty());
    EXPECT_TRUE(AreCouriersAway());
  }
  EXPECT_GT(nights, 0);
  EXPECT_LT(longest, 60);
  EXPECT_GT(finished.size(), 5 * days);
  for (const auto& [order, times] : finished) EXPECT_EQ(times, 1) << order;
  EXPECT_GT(fetched, 0);
  EXPECT_EQ(fetched + Mall().GetStoreData(kitchen)->OrderCanTakeTotalIncome, income);
}

// At 9:30 the minute is 570: an order for 571 stays open, while one for 570 is over. A time on
// another day is over either way, even the first minute of tomorrow.
TEST_F(OrderRoadTest, WhatNobodyBeginsInTimeIsOver) {
  Open();
  Pass(1);
  const auto order = [](int64_t day, int64_t minute) {
    return Mall().orders.NotifyOrder(post, kitchen, {soup}, {day, minute}, false);
  };
  const GameTime now = GameTimeManager::GetCurrGameTime();
  const int64_t minute = now.hour * 60 + now.minute;
  const struct {
    int64_t day, minute;
    bool isOver;
  } cases[] = {{now.day, minute + 1, false},
               {now.day, minute, true},
               {now.day - 1, 1439, true},
               {now.day + 1, 0, true}};
  for (const auto& each : cases) {
    const uint32_t id = order(each.day, each.minute);
    Mall().orders.OrderTimeOverLogic();
    EXPECT_EQ(Mall().orders.GetOrderInfo(id)->orderState == OrderState::TimeOver, each.isOver) << each.minute;
  }
}

}  // namespace
}  // namespace Nuvor::Game
