/*
 * Plays a running mall and compares the time that CookingTime::OfOrder gives for an order with the
 * game time that passes until the order is Finished. The cases run one after another in the same
 * mall and nothing is reset between them, so each starts from the kitchen that the one before left
 * behind.
 */
#include "engine/base/Clock.h"
#include "mall/SmallMall.h"
#include "mall/orders/CookingTime.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {
namespace {

using CookingTimeTest = SmallMall;

// What the page shows of an order is how long the cooks then need for it.
TEST_F(CookingTimeTest, CooksNeedAsLongAsThePageSays) {
  Open();
  Give(BagController::id_SOURCE_STAR, 10);
  Mall().UnLockDutyPos(kitchen);
  const struct {
    const char* what;
    std::function<void()> happens;
    std::vector<uint32_t> dishes;
    float seconds;
  } cases[] = {
      {"one cook", [] {}, {soup, rice}, 34},
      {"the next level", [] { Mall().NotifyStoreLvlUp(kitchen); }, {soup, rice}, 34 / 1.1f},
      {"a faster one beside him",
       [] { Mall().AddWorker(kettle), Mall().SettleWorker(kitchen, kettle, 1); },
       {soup, rice, soup},
       28 / 1.1f},
      {"a troublemaker", [] { StoreManager::SetNegativeNpcUId(kitchen, 7); }, {rice, soup}, 20 / 0.9f},
  };
  for (const auto& [what, happens, dishes, seconds] : cases) {
    SCOPED_TRACE(what);
    happens();
    Pass(20);
    const uint32_t order = Order(dishes);
    const float shown = CookingTime::OfOrder(*Mall().orders.GetOrderInfo(order));
    EXPECT_NEAR(shown, seconds, 0.01f);
    // The shown time is taken right after ordering, before the clock is read, so it is a forecast
    // that the cooks must then keep to within half a second.
    const double begin = Engine::Clock::runTime;
    EXPECT_TRUE(PassUntil(
        [&] { return Mall().orders.GetOrderInfo(order)->orderState == OrderState::Finished; }, 100));
    EXPECT_NEAR(Engine::Clock::runTime - begin, shown, 0.5);
  }
}

}  // namespace
}  // namespace Nuvor::Game
