/*
 * Drives BoardHand with made-up pointer steps and compares the deeds it reports with what then
 * lies on the board of ComposeModel. The fixture builds presses, taps and drags from single steps.
 * One hand lives through a whole test and carries its state from step to step, so a gesture has to
 * begin with its press and end with its release. The last test feeds random steps instead and
 * keeps a sum that shows a lost or invented thing at once.
 */
#include "core/PlayerTest.h"
#include "engine/base/Random.h"
#include "merge/BoardHand.h"
#include "merge/ComposeData.h"
#include "merge/ComposeModel.h"

namespace Nuvor::Game {
namespace {

using enum BoardHand::Deed;

// Grain becomes flour and then bread, which leaves the board. Twelve cells are open: two rows.
class BoardHandTest : public PlayerTest {
 protected:
  static constexpr uint32_t grain = 6101, flour = 6102, bread = 6103, coin = 6911, chest = 6901;

  void SetUp() override {
    PlayerTest::SetUp();
    Fill<Tables::tIngredient>(R"([
      {"id": 6101, "level": 1, "mainTypes": 1, "nextLevel": 6102},
      {"id": 6102, "level": 2, "mainTypes": 1, "nextLevel": 6103},
      {"id": 6103, "level": 3, "mainTypes": 1}, {"id": 6911, "mainTypes": 2, "droptype": 1, "bonus": 5}, {"id": 6901, "mainTypes": 3}])");
    Fill<Tables::tItem>(R"([{"id": 1}])");
    Begin();
    Set(Setting::FirstCells, 12);
    // Leaves nothing to luck: no chests by chance, two uses for each chest and grain as the only
    // content.
    Set(Setting::ChestChance, 0);
    Set(Setting::ChestUses, 2);
    Set(Setting::ChestItems, 0, {6101});
    Set(Setting::ChestWeights, 0, {1});
  }

  static ComposeModel& Board() { return The<ComposeModel>(); }
  // Clears the board first, so the list describes all of it. Chests need AddTreasureChest, which
  // gives them their uses. In the drop cases an item of 0 stands for an empty cell.
  static void Lay(std::initializer_list<std::pair<int32_t, uint32_t>> things) {
    The<ComposeData>().posToItem.Clear();
    for (const auto& [cell, item] : things) {
      if (item == chest) {
        Board().AddTreasureChest(cell, item);
      } else {
        Board().AddItemByChest(cell, item);
      }
    }
  }
  // Cells are 85 wide and six to a row, and y falls below zero going down. Cell 7 is in column 1
  // of row 1, so its middle is at 127.5, -127.5.
  static Engine::Vector2 Middle(int32_t cell) {
    return {static_cast<float>(cell % 6) * 85 + 42.5f, -static_cast<float>(cell / 6) * 85 - 42.5f};
  }

  // A press on an empty cell is passed on as none, since there is no thing under the finger.
  BoardHand::Result Press(int32_t cell) {
    const int32_t pressed = Board().TryGetPosToItem(cell) == 0 ? BoardHand::none : cell;
    return hand.Step({.wentDown = true, .isDown = true, .position = Middle(cell), .pressed = pressed}, 0.016f,
                     false);
  }
  BoardHand::Result Release(Engine::Vector2 place) {
    return hand.Step({.wentUp = true, .position = place}, 0.016f, false);
  }
  BoardHand::Result Tap(int32_t cell) {
    Press(cell);
    return Release(Middle(cell));
  }
  // The step of 0.2 seconds in between makes it a real drag. Without it the release comes too soon
  // and the thing is only selected, as the hasty drag in ATapUsesWhatIsOfUse shows.
  BoardHand::Result Drag(int32_t cell, Engine::Vector2 place, bool isFlying = false) {
    Press(cell);
    hand.Step({.isDown = true, .position = place}, 0.2f, isFlying);
    return Release(place);
  }

  BoardHand hand;
};

// Each case lays grain in cell 0 and the target in cell 1 and then drags from cell 0. Cell 12 is
// the first locked one, because the twelve open cells count from 0. A drop that is put back must
// leave both cells as they were.
TEST_F(BoardHandTest, DropsDoWhatTheThingsAllow) {
  const struct {
    const char* what;
    Engine::Vector2 place;
    uint32_t target;
    BoardHand::Deed deed;
    std::pair<uint32_t, uint32_t> after;  // where it was, and in cell 1
  } cases[] = {
      {"an empty cell", Middle(1), 0, Moved, {0, grain}},
      {"an equal thing", Middle(1), grain, Merged, {0, flour}},
      {"another thing", Middle(1), coin, Swapped, {coin, grain}},
      {"its own cell", Middle(0), coin, Selected, {grain, coin}},
      {"a locked cell", Middle(12), coin, PutBack, {grain, coin}},
      {"just beyond the left edge", {-1, -10}, coin, PutBack, {grain, coin}},
      {"far above the board", {100, 4000}, coin, PutBack, {grain, coin}},
  };
  for (const auto& [what, place, target, deed, after] : cases) {
    SCOPED_TRACE(what);
    Lay({{0, grain}, {1, target}});
    EXPECT_EQ(Drag(0, place).deed, deed);
    EXPECT_EQ(std::pair(Board().TryGetPosToItem(0), Board().TryGetPosToItem(1)), after);
  }
}

// Bread has no next level, so the merge empties both cells and the bread is counted in the bag.
TEST_F(BoardHandTest, TheLastOfAKindGoesIntoThePurse) {
  Lay({{0, flour}, {7, flour}});
  EXPECT_EQ(Drag(0, Middle(7)).deed, Finished);
  EXPECT_TRUE(The<ComposeData>().posToItem.Keys().empty());
  EXPECT_EQ(BagController::GetItemCount(bread), 1u);
}

TEST_F(BoardHandTest, ATapUsesWhatIsOfUse) {
  // The chest has two uses. Its first present goes to cell 1, which is free; the second lands in
  // cell 0, which the chest has just left.
  Lay({{0, chest}, {5, coin}, {7, grain}});
  const BoardHand::Result first = Tap(0);
  EXPECT_EQ(std::tuple(first.deed, first.to, first.item), std::tuple(Opened, 1, grain));
  EXPECT_EQ(Tap(0).to, 0) << "The used-up chest makes room for its last present";
  EXPECT_EQ(Board().TryGetPosToItem(0), grain);

  EXPECT_EQ(Tap(7).deed, Selected);
  Press(5);
  // Goes over to cell 4 and back to 5. The release is then where the press was, yet this must not
  // count as a tap that spends the coin.
  for (const int32_t cell : {4, 5}) hand.Step({.isDown = true, .position = Middle(cell)}, 0.2f, false);
  EXPECT_EQ(Release(Middle(5)).deed, Selected) << "was only picked up and put back";
  Press(5);
  EXPECT_EQ(Release(Middle(4)).deed, Selected) << "a hasty drag is no tap";
  EXPECT_EQ(Tap(5).item, coin);
  EXPECT_EQ(Board().TryGetPosToItem(5), 0u);
  // The coin is spent only by the plain tap, and its bonus of 5 arrives as diamonds.
  EXPECT_EQ(BagController::GetDiamondNum(), 5u);
}

TEST_F(BoardHandTest, AFullBoardSendsChestsBackThatAreWhole) {
  Lay({{0, chest}, {1, chest}});
  Tap(1);
  // Two chests and one present take three of the twelve cells. Nine grains fill the rest, and the
  // other three find no place.
  Board().AddIngreDient(grain, 12);
  EXPECT_EQ(Tap(1).deed, Full);
  // The refused tap must not cost a use: one of two is left, as before.
  EXPECT_EQ(Board().GetTresureChestLeftCount(1), 1u);
  EXPECT_EQ(Tap(0).deed, PutAway);
  EXPECT_EQ(Board().TryGetPosToItem(0), 0u);
  EXPECT_EQ(Board().GetTreasureChestCount(), 1u);
  EXPECT_EQ(Board().PlaceChest(), BoardHand::none) << "One at a time";
  while (Board().CellOfChest() != BoardHand::none) Tap(1);
  // With no chest left on the board, the one that was put away may come out again.
  EXPECT_NE(Board().PlaceChest(), BoardHand::none);
}

// Only the middle step of the drag is told that something flies. That is enough to keep the grain
// in its cell, though the release is over another one.
TEST_F(BoardHandTest, NothingIsDraggedWhileSomethingFlies) {
  Lay({{0, grain}});
  EXPECT_EQ(Drag(0, Middle(3), true).deed, Selected);
  EXPECT_EQ(Board().TryGetPosToItem(0), grain);
}

// Two of a level are worth one of the next: whatever the fingers do, the sum stays.
TEST_F(BoardHandTest, NothingIsLostOrMadeFromNothing) {
  // Counts everything in grains: one grain, one flour and one bread are worth 1 + 2 + 4 = 7.
  // Chests count nothing, so they may come and go without changing the sum. It also checks that
  // nothing lies outside the open cells.
  const auto worth = [] {
    uint32_t sum = 4 * BagController::GetItemCount(bread);
    for (const auto& [cell, item] : The<ComposeData>().posToItem) {
      EXPECT_TRUE(cell >= 0 && cell < 12) << cell;
      sum += item == grain ? 1 : item == flour ? 2 : 0;
    }
    return sum;
  };
  // The fixed seed gives the same row of random numbers in each run.
  Engine::Random random(7);
  uint32_t expected = 0;
  for (int i = 0; i < 100'000; ++i) {
    // Adds what was really laid down, which is less than asked for when the board is full.
    if (random.Below(0, 10) == 0) expected += static_cast<uint32_t>(Board().AddIngreDient(grain, 1));
    if (random.Below(0, 200) == 0 && Board().HasSpace())
      Board().AddTreasureChest(Board().GetEmptySpaceByRandom(), chest);
    // The parts are drawn independently of each other, so odd mixtures come up too, such as a
    // release without a press or a pressed cell far from the pointer. The board is 510 wide, and
    // the places reach some 60 beyond it on both sides.
    const BoardHand::Pointer pointer{
        .wentDown = random.Below(0, 3) == 0,
        .isDown = random.Below(0, 4) > 0,
        .wentUp = random.Below(0, 4) == 0,
        .position = {static_cast<float>(random.Below(-60, 570)), static_cast<float>(random.Below(-740, 60))},
        .pressed = [&] {
          const int32_t cell = random.Below(0, 12);
          return Board().TryGetPosToItem(cell) == 0 ? BoardHand::none : cell;
        }()};
    const BoardHand::Result result =
        hand.Step(pointer, static_cast<float>(random.Below(0, 100)) / 500, random.Below(0, 9) == 0);
    // A present is the only deed that adds worth. A merge keeps it: two grains of 1 become a flour
    // of 2.
    if (result.deed == Opened && result.item == grain) ++expected;
    ASSERT_EQ(worth(), expected) << "step " << i;
  }
  // A steady sum would prove little if hardly anything had merged, so enough bread must have come
  // out.
  EXPECT_GT(BagController::GetItemCount(bread), 20u);
}

}  // namespace
}  // namespace Nuvor::Game
