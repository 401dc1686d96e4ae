/*
 * Lets a small mall run in simulated time and checks what its cooks, couriers and visitors do. A
 * test places orders by dish, lets seconds go by with Pass or PassUntil, and then reads the order,
 * the kitchen or the figures again. References to orders and figures are held while time passes,
 * so the same object shows its new state. Limits on the waiting turn a figure that is stuck into a
 * failed check instead of an endless loop.
 */
#include "core/events/MallEvents.h"
#include "foundation/input/EventAdaptor.h"
#include "mall/SmallMall.h"
#include "mall/guests/MallNpcEventManager.h"
#include "mall/stores/StoreManager.h"
#include "people/figures/EntityDelivery.h"
#include "people/figures/EntityStoreWorker.h"

namespace Nuvor::Game {
namespace {

using Engine::Ref;

class MallPeopleTest : public SmallMall {
 protected:
  void SetUp() override {
    SmallMall::SetUp();
    Mall().SetGuideOrderFinish();  // the usual times to cook
    Open();
    Pass(4);
  }
  // Goes through everybody PersonManager holds, so couriers who are out of the scene are found as
  // well. AreAllAway depends on that.
  static std::vector<Ref<EntityDelivery>> Couriers() {
    std::vector<Ref<EntityDelivery>> couriers;
    for (const auto& person : PersonManager::Persons()) {
      if (const auto courier = Ref<EntityPerson>(person.get()).As<EntityDelivery>())
        couriers.push_back(courier);
    }
    return couriers;
  }
  // True as well when there are no couriers yet, so a test that needs a delivery has to check the
  // order itself too.
  static bool AreAllAway() {
    return std::ranges::all_of(Couriers(),
                               [](const auto& each) { return each->HasFlag(EntityFlag::outScene); });
  }
  static Ref<EntityStoreWorker> Cook(uint32_t id) { return PersonManager::GetEntityStoreWorker(id); }
};

TEST_F(MallPeopleTest, CouriersBringWhatWasCooked) {
  const MallOrder& first = *Mall().orders.GetOrderInfo(Order({soup}));
  const MallOrder& second = *Mall().orders.GetOrderInfo(Order({rice, soup}));
  Pass(0.5);
  const auto couriers = Couriers();
  ASSERT_EQ(couriers.size(), 2u);
  EXPECT_TRUE(PassUntil([&] { return couriers[0]->QueueIndex == 0 && couriers[1]->QueueIndex == 1; }));
  EXPECT_TRUE(PassUntil([&] { return first.isDeliver; }));
  EXPECT_TRUE(PassUntil([&] { return couriers[1]->QueueIndex == 0; })) << "moves up";
  EXPECT_TRUE(PassUntil([&] { return second.isDeliver; }));
  // The point is DeliverPos of the rack in the scene of SmallHouse.
  EXPECT_EQ(first.takeOutRackInfo.second, Engine::Vector3(2, -1, 0));
  EXPECT_TRUE(PassUntil([] { return AreAllAway(); }, 90));

  Order({soup});
  Pass(1);
  EXPECT_EQ(Couriers().size(), 2u) << "the same ones come again";
}

// The stores close, or the tenant has gone, whatever he is doing then: what was taken is brought, nobody is
// left behind, and the queue is free.
TEST_F(MallPeopleTest, CouriersBringWhatWasTakenInTime) {
  for (const bool hasTenantGone : {false, true}) {
    // Eight moments from 1 to 36 s, for both endings. By the times in CooksTakeTheirTime three
    // soups need 3 x 14 = 42 s, so the late order is still waiting behind them at each moment.
    for (double moment = 1; moment < 40; moment += 5) {
      Order({soup, soup, soup});
      const uint32_t late = Order({soup});
      Pass(moment);
      if (hasTenantGone) Room("Office_1").CompanyId = 0;
      if (!hasTenantGone) Mall().orders.ClearOneDayOrder();
      EXPECT_TRUE(PassUntil([] { return AreAllAway(); }, 150)) << moment;
      EXPECT_TRUE(Mall().orders.GetOrderInfo(late)->isDeliver) << moment;
      // Gives the office its tenant back, or the next round would start without one.
      Room("Office_1").CompanyId = post;
    }
  }
}

TEST_F(MallPeopleTest, CooksTakeTheirTime) {
  // Measures in steps of 0.1 s, hence the tolerances below. An order that is not finished gives up
  // at about 200 s, which fails the comparison. Soup takes 14 s and rice 20, and one cook makes
  // them one after the other: 34 s.
  const auto timeOf = [&](std::vector<uint32_t> dishes) {
    const MallOrder& order = *Mall().orders.GetOrderInfo(Order(std::move(dishes)));
    double seconds = 0;
    for (; order.orderState != OrderState::Finished && seconds < 200; seconds += step) Pass(step);
    return seconds;
  };
  EXPECT_NEAR(timeOf({soup}), 14, 0.3);
  EXPECT_NEAR(timeOf({soup, rice}), 34, 0.4);
  Mall().NotifyStoreLvlUp(kitchen);
  // Bonuses are added up before they divide the time: the level gives 1 + 0.1, the fast cooking
  // another 0.5, and the unwelcome visitor takes 0.2 away. With the level that leaves 1 + 0.1 -
  // 0.2 = 0.9.
  EXPECT_NEAR(timeOf({soup}), 14 / 1.1, 0.3);
  Set(Setting::FastCookingTime, 1800);
  Mall().RequestProductFast();
  EXPECT_NEAR(timeOf({soup}), 14 / 1.6, 0.3);
  // Ends the fast cooking by hand, so that the next time shows the level and the visitor alone.
  The<MallData>().OrderProductFastTimer = 0;
  StoreManager::SetNegativeNpcUId(kitchen, 1);
  EXPECT_NEAR(timeOf({soup}), 14 / 0.9, 0.3);
  StoreManager::SetNegativeNpcUId(kitchen, 0);

  Mall().AddWorker(kettle);
  Mall().SettleWorker(kitchen, kettle, 1);
  Pass(3);
  // With two cooks, two portions of rice take as long as one, about 18.2 s, where a single cook
  // would need 36.4.
  EXPECT_NEAR(timeOf({rice, rice}), 20 / 1.1, 0.3) << "side by side";
  Order({rice, rice});
  Pass(5);
  Mall().RemoveSettleWorker(kitchen, kettle, 1);
  Pass(1);
  EXPECT_TRUE(Cook(kettle)->HasFlag(EntityFlag::outScene));
  EXPECT_TRUE(PassUntil([] { return Kitchen().CurOrderId == 0; })) << "the other one takes over his dish";
}

TEST_F(MallPeopleTest, CooksGoOnWithTheNextOrderWhenTheComputerWakes) {
  Mall().UpdateAutoReciveTime();
  const uint32_t first = Order({soup, soup}), second = Order({rice, soup});
  Pass(5);
  Engine::ClockControl::ShiftWall(30'000);
  Mall().UpdateAutoReciveTime();
  // The first order needs 28 s, and the 5 s that passed would not do: the shift of the wall clock
  // finishes it. The second needs 34 s and gets nothing from that shift, so it is still cooking 30
  // s later and done within the 10 after that.
  EXPECT_EQ(Mall().orders.GetOrderInfo(first)->orderState, OrderState::Finished);
  EXPECT_EQ(Kitchen().CurOrderId, second);
  Pass(30);
  EXPECT_EQ(Kitchen().CurOrderId, second) << "all of it has to be cooked";
  EXPECT_TRUE(PassUntil([] { return Kitchen().CurOrderId == 0; }, 10));
  EXPECT_TRUE(PassUntil([] { return AreAllAway(); }, 90));
}

TEST_F(MallPeopleTest, CooksComeAndGoWithTheirHours) {
  const auto cook = Cook(steamy);
  EXPECT_TRUE(cook->IsIn(StateType::Product));
  cook->NotifyDuty(false);
  Pass(1);
  // Called back after one second, while he is still on his way out. He does not turn round but
  // ends that way first, and then comes in again.
  cook->NotifyDuty(true);
  Pass(1);
  EXPECT_TRUE(cook->IsIn(StateType::Path)) << "first he goes home";
  EXPECT_TRUE(PassUntil([&] { return cook->IsIn(StateType::Product); }));
  // The store stands at x = 30 and its Post1 is one unit above it.
  EXPECT_EQ(cook->Root->Position(), Engine::Vector3(30, 1, 0));
}

TEST_F(MallPeopleTest, VisitorsComeAndGo) {
  Note<HostMallPositiveBtnEvent>([](const auto& event) { return event.isActive ? "helper" : "helperGone"; });
  Note<HostMallNegativeBtnEvent>(
      [](const auto& event) { return event.isActive ? "trouble" : "troubleGone"; });
  for (const bool areSentAway : {false, true}) {
    MallNpcEventManager::NotifyPositiveNpc();
    MallNpcEventManager::NotifyNegativeNpc(kitchen);
    Pass(1);
    // The cooks are slowed down one second after the call. The value has to be back at 0 when the
    // visitor has gone.
    EXPECT_EQ(StoreManager::GetProductDeBufVal(kitchen), 0.2f);
    Pass(15);
    EXPECT_EQ(TakeEvents(), "trouble helper ");
    if (areSentAway) MallNpcEventManager::NotifyLockCheck();
    // Sent away, both are gone within 20 s. Left alone, they go by themselves within 140 s, and in
    // the other order.
    Pass(areSentAway ? 20 : 140);
    EXPECT_EQ(TakeEvents(), areSentAway ? "helperGone troubleGone " : "troubleGone helperGone ");
    EXPECT_EQ(StoreManager::GetProductDeBufVal(kitchen), 0);
    EXPECT_FALSE(PersonManager::GetMallNpc(EntityType::MallPositiveNpc));
    EXPECT_FALSE(PersonManager::GetMallNpc(EntityType::MallNegativeNpc));
  }
}

}  // namespace
}  // namespace Nuvor::Game
