/*
 * Checks that a story's answer is refused without change while the cash is short, and is paid for
 * and takes effect once there is enough.
 */
#include "core/PlayerTest.h"
#include "core/tables/StoryTables.h"
#include "core/wallet/BagController.h"
#include "story/StoryChoice.h"
#include "story/TreeHoldData.h"

namespace Nuvor::Game {
namespace {

using StoryChoiceTest = PlayerTest;

TEST_F(StoryChoiceTest, AnAnswerBringsNothingUntilItIsPaid) {
  Begin();
  // The answer costs 100 of item 2, which is cash, and brings a decoration and ending 11.
  const Tables::tTreeholeEvent picnic = Engine::ReadJson<Tables::tTreeholeEvent>(
      R"({"object1": [2, -100], "object2": "blanket", "object3": 11})");
  const struct {
    uint32_t gift, left;
    bool isChosen;
  } cases[] = {{99, 99, false}, {2, 1, true}};
  for (const auto& [gift, left, isChosen] : cases) {
    // The gifts add up: 99 is one short of 100 and stays untouched, then 99 + 2 - 100 leaves 1.
    BagController::AddItem(EAddWay::GM, BagController::id_SOURCE_CASH, gift);
    EXPECT_EQ(StoryChoice::MayChoose(picnic), isChosen);
    EXPECT_EQ(StoryChoice::Choose(picnic, 60), isChosen);
    EXPECT_EQ(BagController::GetCashNum(), left);
    EXPECT_EQ(The<TreeHoldData>().DicEndInfo.Contains(11), isChosen);
    EXPECT_EQ(The<TreeHoldData>().ListDecorations.empty(), !isChosen);
  }
  EXPECT_TRUE(StoryChoice::MayChoose({})) << "free";
}

}  // namespace
}  // namespace Nuvor::Game
