/*
 * Checks the rules of the merge board in ComposeModel and its save in ComposeData: generators that
 * cost stamina and tire, merging and moving, buying cells, mending a save, and stamina for adverts
 * or diamonds. With only four open cells the whole board fits into a short text from Cells, which
 * the tests compare. Several tests are chains of steps on one board, where each step starts from
 * what the last one left, so none can be moved or dropped alone.
 */
#include "core/PlayerTest.h"
#include "core/events/MergeEvents.h"
#include "core/tables/MallTables.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "merge/ComposeData.h"
#include "merge/ComposeModel.h"
#include "merge/StaminaShop.h"

namespace Nuvor::Game {
namespace {

// Grain becomes flour and then bread, which leaves the board; coins stay. Four cells are open.
class ComposeModelTest : public PlayerTest {
 protected:
  static constexpr uint32_t grain = 6101, flour = 6102, bread = 6103, pepper = 6601, coin = 6911,
                            purse = 6912, chest = 6901;
  static constexpr uint32_t field = 1, basket = 3;
  static constexpr uint32_t stamina = 3004, box = 3005;
  using Status = ComposeModel::CreatIngredientStatus;

  void SetUp() override {
    PlayerTest::SetUp();
    // EachDayBringsItsAdverts needs a zone in which the clocks change.
    Engine::ClockControl::SetZone("Europe/Berlin");
    Fill<Tables::tIngredient>(R"([
      {"id": 6101, "mainTypes": 1, "nextLevel": 6102}, {"id": 6102, "mainTypes": 1, "nextLevel": 6103},
      {"id": 6103, "mainTypes": 1}, {"id": 6601, "mainTypes": 1, "nextLevel": 6103},
      {"id": 6911, "mainTypes": 2, "nextLevel": 6912}, {"id": 6912, "mainTypes": 2},
      {"id": 6901, "mainTypes": 3}])");
    // Both generators rest for 600 seconds after two uses. The first gives only grain, the second
    // flour or pepper.
    Fill<Tables::tIngredientpoint>(R"([
      {"id": 1, "type": 1, "ingredient": [6101], "droprate": [1], "cd": 600, "times": 2,
       "cdDiamond": 60},
      {"id": 3, "type": 2, "ingredient": [6102, 6601], "droprate": [5, 5], "cd": 600, "times": 2}])");
    Fill<Tables::tStaminaShop>(R"([{"id": 1, "adTimes": 2, "content": [3004, 20], "price": [1, 80]}])");
    // The first store asks for pepper, which the basket can give. The other asks for 9, which no
    // generator here has.
    Fill<Tables::tStoretype>(
        R"([{"id": 105101, "SPingredientID": 6601}, {"id": 105102, "SPingredientID": 9}])");
    Begin();
    Set(Setting::CellPrice, 0, {1, 10});
    Set(Setting::FirstCells, 4);
    Set(Setting::ChestChance, 100);
    Set(Setting::ChestUses, 2);
  }
  static ComposeModel& Board() { return The<ComposeModel>(); }
  // Like "0:6101 3:6901*2 ", in the order of the save.
  static std::string Cells() {
    // The uses are asked for by cell, whatever lies there, so a count left behind by a chest that
    // has gone would show up as well.
    std::string text;
    for (const auto& [cell, item] : The<ComposeData>().posToItem) {
      const uint32_t uses = Board().GetTresureChestLeftCount(cell);
      text += Engine::Format(uses > 0 ? "{0}:{1}*{2} " : "{0}:{1} ", cell, item, uses);
    }
    return text;
  }
  // AddIngreDient takes the first free cell, so the items lie in cells 0, 1 and so on. A chest
  // laid this way has no uses.
  static void Lay(std::initializer_list<uint32_t> items) {
    The<ComposeData>().posToItem.Clear();
    for (const uint32_t item : items) Board().AddIngreDient(item, 1);
  }
};

TEST_F(ComposeModelTest, GeneratorsGiveForStaminaUntilTheyAreTired) {
  // Two uses bring on the wait of 600 seconds. After 599,000 milliseconds the field is still
  // tired, and another 1000 end the wait.
  const struct {
    const char* what;
    std::function<void()> happens;
    uint32_t generator;
    Status status;
    const char* cells;
  } steps[] = {
      {"no stamina", [] {}, field, Status::noComposeHp, ""},
      {"first use", [] { BagController::AddItem(EAddWay::Task, stamina, 9); }, field, Status::suc, "0:6101 "},
      {"second use", [] {}, field, Status::suc, "0:6101 1:6101 "},
      {"tired", [] { Engine::ClockControl::ShiftWall(599'000); }, field, Status::cd, "0:6101 1:6101 "},
      {"rested", [] { Engine::ClockControl::ShiftWall(1000); }, field, Status::suc, "0:6101 1:6101 2:6101 "},
      {"no store is open", [] {}, basket, Status::none, "0:6101 1:6101 2:6101 "},
      {"none that needs its goods",
       [] {
         // This store asks for 9, so flour is expected and not pepper, whose store isn't open yet.
         The<MallModel>().AddStore(105102), The<MallModel>().ChangeStoreState(105102, StoreState::Open, 0);
       },
       basket, Status::suc, "0:6101 1:6101 2:6101 3:6102 "},
      {"full", [] {}, field, Status::nospace, "0:6101 1:6101 2:6101 3:6102 "},
      {"for a store",
       [] {
         // Frees cell 3, because on a full board the basket could give nothing.
         Board().UseChestItem(3);
         The<MallModel>().AddStore(105101);
         The<MallModel>().ChangeStoreState(105101, StoreState::Open, 0);
       },
       basket, Status::suc, "0:6101 1:6101 2:6101 3:6601 "},
      {"unknown", [] {}, 99, Status::none, "0:6101 1:6101 2:6101 3:6601 "},
  };
  for (const auto& step : steps) {
    step.happens();
    EXPECT_EQ(Board().TryCreatIngredient(step.generator).status, step.status) << step.what;
    EXPECT_EQ(Cells(), step.cells) << step.what;
  }
  // Nine were given and five attempts succeeded, which leaves 4: a refusal costs no stamina.
  EXPECT_EQ(BagController::GetVitNum(), 4u);
  // Counts the generators that can give. The basket has spent both uses and waits, while the field
  // has one left since its rest.
  EXPECT_EQ(Board().GetIngredientPointCoolDown(), 1);
}

TEST_F(ComposeModelTest, AWaitCanBeBoughtOff) {
  BagController::AddItem(EAddWay::Task, stamina, 9);
  BagController::AddItem(EAddWay::Task, 1, 15);
  EXPECT_FALSE(Board().BuyOffWait(field, 1)) << "there is none";
  for (int i = 0; i < 2; ++i) Board().TryCreatIngredient(field);
  // The whole wait of 600 seconds, divided by the cdDiamond of 60, makes 10.
  EXPECT_EQ(Board().PriceOfWait(field), 10u);
  // Sixteen is more than the 15 diamonds at hand. The purchase for 10 then leaves the 5 that the
  // last line expects.
  EXPECT_FALSE(Board().BuyOffWait(field, 16));
  EXPECT_TRUE(Board().BuyOffWait(field, 10));
  EXPECT_EQ(Board().UsesLeft(field), 2);
  EXPECT_FALSE(Board().BuyOffWait(field, 1)) << "a second tap costs nothing";
  EXPECT_EQ(BagController::GetDiamondNum(), 5u);
}

TEST_F(ComposeModelTest, EqualThingsMerge) {
  Note<ComposeTimesEvent>([](const ComposeTimesEvent& event) { return std::to_string(event.times); });
  const struct {
    uint32_t item;
    bool isLast;
    const char* cells;
  } cases[] = {{grain, false, "1:6102 "},
               {flour, true, ""},
               {coin, false, "1:6912 "},
               {chest, false, "0:6901 1:6901 "}};
  // The result lies in the first cell named, here 1, and cell 0 is emptied. ComposeItem returns
  // true only for the flours, whose bread goes into the bag. Chests don't merge and stay where
  // they are.
  for (const auto& [item, isLast, cells] : cases) {
    Lay({item, item});
    EXPECT_EQ(Board().ComposeItem(1, 0), isLast) << item;
    EXPECT_EQ(Cells(), cells) << item;
  }
  EXPECT_EQ(BagController::GetItemCount(bread), 1u);
  // Three merges bring only one box, even with ChestChance at 100.
  EXPECT_EQ(BagController::GetItemCount(box), 1u);
  // Three merges for four pairs: the chests raise no event.
  EXPECT_EQ(TakeEvents(), "1 2 3 ");
}

// Uses are kept by cell and apart from the items. A swap or a move has to carry them along, or the
// chest would arrive without its uses and the grain would seem to have some.
TEST_F(ComposeModelTest, ThingsMoveWithTheirUses) {
  Board().AddTreasureChest(0, chest);
  Board().AddItemByChest(1, grain);
  const struct {
    const char* what;
    std::function<void()> happens;
    const char* cells;
  } steps[] = {
      {"swapped", [] { Board().Replace(0, 1); }, "0:6101 1:6901*2 "},
      {"moved", [] { Board().SwitchIngredientPos(1, 3); }, "0:6101 3:6901*2 "},
      {"used", [] { Board().UseTresureChest(3); }, "0:6101 3:6901*1 "},
      {"used up", [] { Board().UseTresureChest(3); }, "0:6101 "},
      {"gifts fill the first cells", [] { EXPECT_EQ(Board().AddIngreDient(coin, 5), 3); },
       "0:6101 1:6911 2:6911 3:6911 "},
  };
  for (const auto& step : steps) {
    step.happens();
    EXPECT_EQ(Cells(), step.cells) << step.what;
  }
  // Five coins were offered to three free cells. The board is full now, and -1 says that there is
  // no cell to name.
  EXPECT_EQ(Board().GetEmptySpaceByRandom(), -1);
}

// The first attempt fails for want of diamonds. Of the 60 that follow, 44 take the board from 4
// cells to its limit of 48 and cost 440; the other 16 must cost nothing.
TEST_F(ComposeModelTest, CellsAreBoughtOneByOne) {
  EXPECT_FALSE(Board().UnlockCeil());
  BagController::AddItem(EAddWay::Task, 1, 1000);
  for (int i = 0; i < 60; ++i) Board().UnlockCeil();
  EXPECT_EQ(Board().UnlockCeils(), 48);
  EXPECT_EQ(BagController::GetDiamondNum(), 1000u - 44 * 10);
}

TEST_F(ComposeModelTest, SaveWithUnknownThingsIsMended) {
  // Cell 1 holds an id that no table knows and cell 2 holds 0. Loading must drop both, along with
  // the uses noted for cell 1, and bring back the generator that is removed below.
  The<ComposeData>().posToItem = {{0, grain}, {1, 77}, {2, 0}};
  The<ComposeData>().posToTreasureChest = {{1, 2}};
  The<ComposeData>().ingredientPoints.Remove(field);
  // Restart reads the save again, so the damage has to be written first.
  The<ComposeData>().SaveData();
  Restart();
  EXPECT_EQ(Cells(), "0:6101 ");
  // This is the number of the first free cell, not how many are free, which would be 3.
  EXPECT_EQ(Board().GetEmptySpace(), 1);
  EXPECT_EQ(Board().GetTresureChestLeftCount(1), 0u);
  EXPECT_EQ(Board().GetIngredientPointCoolDown(), 2);
}

TEST_F(ComposeModelTest, StaminaCostsAnAdvertAndThenDiamonds) {
  const auto& offer = Table<Tables::tStaminaShop>::TableValues()[0];
  BagController::AddItem(EAddWay::Task, 1, 100);
  // One claim gives 20 stamina, by advert no more than twice. Buying costs 80, so 100 diamonds pay
  // for one purchase, and the 20 left over are too few for another.
  const struct {
    bool isByAd, works;
    uint32_t stamina, diamonds;
  } steps[] = {{true, true, 20, 100},
               {true, true, 40, 100},
               {true, false, 40, 100},
               {false, true, 60, 20},
               {false, false, 60, 20}};
  for (const auto& [isByAd, works, total, diamonds] : steps) {
    EXPECT_EQ(isByAd ? StaminaShop::Claim(offer, {}, {}) : StaminaShop::Buy(offer, {}, {}), works) << total;
    EXPECT_EQ(BagController::GetVitNum(), total);
    EXPECT_EQ(BagController::GetDiamondNum(), diamonds);
  }
}

// Also around the nights in which the clocks change.
TEST_F(ComposeModelTest, EachDayBringsItsAdverts) {
  // In Berlin the first of these days lasts 23 hours and the last 25, so counting 86,400 seconds
  // from one midnight would miss the next. The day in July is an ordinary one.
  const struct { int32_t month, day; } nights[] = {{3, 29}, {7, 1}, {10, 25}};
  for (const auto& [month, day] : nights) {
    const int64_t evening = Framework::DateTimeExtensions::GetTimeStamp(2026, month, day, 23, 59, 59);
    // Timestamps are in seconds, but the wall clock takes milliseconds.
    Engine::ClockControl::SetVirtualWall(evening * 1000);
    // Noon of the same day, so no new day has begun since. After the refresh below, both adverts
    // are used up.
    Board().SetComposeAdTime(evening - 3600 * 12);
    Board().NewDay2RefreshStamina();
    for (int i = 0; i < 2; ++i) Board().BuyStaminaByAd(1);
    EXPECT_FALSE(Board().IsComposeAdTime()) << month;
    EXPECT_FALSE(Board().NewDay2RefreshStamina()) << month;
    EXPECT_FALSE(Board().StaminaCanGetByAd(1)) << month;
    // One second on it is midnight, and all three answers must turn at once.
    Engine::ClockControl::ShiftWall(1000);
    EXPECT_TRUE(Board().IsComposeAdTime()) << month;
    EXPECT_TRUE(Board().NewDay2RefreshStamina()) << month;
    EXPECT_TRUE(Board().StaminaCanGetByAd(1)) << month;
  }
}

}  // namespace
}  // namespace Nuvor::Game
