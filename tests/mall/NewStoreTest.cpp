/*
 * Takes a store from Locked through Building to Open: NewStore::Build charges the cash and starts
 * the work, NewStore::Finish ends it at once for diamonds, and both refuse without charging in the
 * wrong state.
 */
#include "core/wallet/BagController.h"
#include "mall/NewStore.h"
#include "mall/SmallMall.h"

namespace Nuvor::Game {
namespace {

class NewStoreTest : public SmallMall {};

TEST_F(NewStoreTest, IsPaidOnceAndOpensForDiamonds) {
  Pass(1);
  // The steps share one purse. Building costs 500, so 400 is too little, and 400 + 800 - 500
  // leaves 700. Refused calls leave the cash to grow by what the step gives.
  const struct {
    const char* what;
    uint32_t item, count;
    bool (*act)(uint32_t);
    bool isDone;
    StoreState state;
    uint32_t cash;
  } steps[] = {{"no money", 2, 400, NewStore::Build, false, StoreState::Locked, 400},
               {"nothing to hurry", 1, 99, NewStore::Finish, false, StoreState::Locked, 400},
               {"enough", 2, 800, NewStore::Build, true, StoreState::Building, 700},
               {"a second tap", 2, 100, NewStore::Build, false, StoreState::Building, 800},
               {"at once", 2, 100, NewStore::Finish, true, StoreState::Open, 900},
               {"and again", 2, 100, NewStore::Finish, false, StoreState::Open, 1000}};
  for (const auto& step : steps) {
    BagController::AddItem(EAddWay::Task, step.item, step.count);
    EXPECT_EQ(step.act(kitchen), step.isDone) << step.what;
    EXPECT_EQ(Mall().GetStoreData(kitchen)->StoreState, step.state) << step.what;
    EXPECT_EQ(BagController::GetCashNum(), step.cash) << step.what;
  }
  // The 99 diamonds came with the second step, so fewer means that finishing was paid for. The
  // exact price is left open.
  EXPECT_LT(BagController::GetDiamondNum(), 99u);
}

}  // namespace
}  // namespace Nuvor::Game
