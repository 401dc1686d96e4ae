/*
 * Checks in which order workers are offered and when one may be moved: not into a store where he
 * works already, not while the kitchen has an order, and only if he works for the player.
 */
#include "mall/SmallMall.h"
#include "mall/page/WorkerPicker.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {
namespace {

class StoreScreensTest : public SmallMall {};

TEST_F(StoreScreensTest, WorkersMoveWhenNobodyIsCooking) {
  Open();
  Mall().AddWorker(kettle);
  Pass(1);
  EXPECT_EQ(WorkerPicker::Workers(), (std::vector<uint32_t>{kettle, steamy})) << "who is free comes first";
  EXPECT_FALSE(WorkerPicker::Settle(kitchen, 1, steamy)) << "works here already";
  EXPECT_FALSE(WorkerPicker::Settle(kitchen, 0, 4199)) << "doesn't work for the player";

  Kitchen().CurOrderId = 1;
  EXPECT_FALSE(WorkerPicker::Settle(kitchen, 0, kettle));
  Kitchen().CurOrderId = 0;
  EXPECT_TRUE(WorkerPicker::Settle(kitchen, 0, kettle));
  EXPECT_EQ(*Mall().GetStoreData(kitchen)->DicWorkerInfo.Find(0), kettle);
  // Kettle took the place of steamy, who is then settled nowhere.
  EXPECT_EQ(Mall().GetStoreWorkerData(steamy)->GetSettleState().first, 0u);
}

}  // namespace
}  // namespace Nuvor::Game
