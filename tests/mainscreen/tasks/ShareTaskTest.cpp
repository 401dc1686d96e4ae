/*
 * Taps the share card through two days: two shares fill it, the next tap pays, and the card goes
 * away until the day changes. The card is built from what its binding asks for, and the task table
 * has one row that wants two shares and pays 5000 cash.
 */
#include "core/save/BaseData.h"
#include "core/tables/TaskTables.h"
#include "foundation/settings/PackageSetting.h"
#include "mainscreen/MainScreenTest.h"
#include "mainscreen/tasks/ShareTask.h"
#include "mainscreen/tasks/TaskData.h"
#include "mainscreen/tasks/TaskItem.h"

namespace Nuvor::Game {
namespace {

class ShareTaskTest : public MainScreenTest {
 protected:
  void SetUp() override {
    MainScreenTest::SetUp();
    Base::PackageSetting::Instance().Channel = Base::Channel::ChatApp;
    BagController::bagModel->cashLimit = 40000;
    Table<Tables::tDailyTask>::Fill(
        {.items = {{{1}, 0, TaskType::unlockRoom, 0, {2}, 5000, BagController::id_SOURCE_CASH}}});
    Make(card, Engine::Object::Create("Card"));
    ShareTask::Init(card);
  }
  void TapCard() {
    // The card needs some frames between taps, for instance to finish what the last one started.
    Frames(30);
    const auto button = card.root->Find("main/btn_reward")->Get<FirmWare::EventAdaptor>();
    Tap(button);
  }

  TaskItem card;
};

TEST_F(ShareTaskTest, PaysForTwoSharesADay) {
  const uint32_t before = BagController::GetCashNum();
  for (int day = 1; day <= 2; ++day) {
    ShareTask::Show(card);
    for (const int shares : {1, 2}) {
      TapCard();
      EXPECT_EQ(The<BaseData>().ShareCount, shares);
      // Sharing itself pays nothing: on the second day the sum still stands at the 5000 of the
      // first.
      EXPECT_EQ(BagController::GetCashNum() - before, (day - 1) * 5000);
    }
    // The first of these taps claims the reward. The second finds nothing more to pay.
    for (int tap = 0; tap < 2; ++tap) TapCard();
    EXPECT_EQ(BagController::GetCashNum() - before, day * 5000);
    EXPECT_FALSE(card.root->IsSwitchedOn());
    // Both the task and the saved share count must start over, or the next round would not count
    // from 1 again.
    The<TaskData>().BeginShareDay();
    The<BaseData>().SetShareCount(true);
  }
}

}  // namespace
}  // namespace Nuvor::Game
