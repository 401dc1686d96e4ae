/*
 * Tests how new dishes are invented from a standard and a special ingredient, and the shop that
 * sells the ingredients. DevMenu draws a dish from what the stores can learn and the bag can pay
 * for, but spends nothing; FinishDev then takes the ingredients it is given and teaches the dish.
 * Between the two the player may choose something else or draw again. The bag and the stores in
 * MallModel are the shared state, and most tests go through their steps on the same player.
 */
#include "core/PlayerTest.h"
#include "core/tables/MallTables.h"
#include "core/tables/MergeTables.h"
#include "mall/MallModel.h"
#include "mall/kitchen/DevMenuModel.h"
#include "pets/PetModel.h"

namespace Nuvor::Game {
namespace {

// Bread and an onion make soup, or from the kitchen's second level on stew. Honey is for cake, whose store
// isn't there; three sauces fit everything.
class DevMenuModelTest : public PlayerTest {
 protected:
  static constexpr uint32_t bread = 6104, onion = 6605, honey = 6805, sauce = 6901;
  static constexpr uint32_t kitchen = 105101, soup = 107001, stew = 107004, box = 3005;

  void SetUp() override {
    PlayerTest::SetUp();
    Fill<Tables::tMenu>(R"([
      {"id": 107001, "Ingredient": 6605, "unlockLevel": [105101, 1], "mixtureRate": 1, "recurringReward": [2, 600]},
      {"id": 107004, "Ingredient": 6605, "unlockLevel": [105101, 2], "mixtureRate": 1, "recurringReward": [2, 600]},
      {"id": 107201, "Ingredient": 6805, "unlockLevel": [105103, 1], "mixtureRate": 1, "recurringReward": [2, 600]}
      ])");
    Fill<Tables::tStoretype>(R"([{"id": 105101, "Menu": [107001, 107004], "maxLvl": 2}])");
    Fill<Tables::tStorelevel>(R"([{"id": 1, "storeID": 105101, "level": 1}])");
    Fill<Tables::tIngredientShop>(R"([{"id": 1, "content": [6605, 2], "type": 2, "price": [100, 300]}])");
    Begin();
    Set(Setting::UniversalNeed, 3);
    Set(Setting::StandardIngredients, 0, {bread});
    Set(Setting::SpecialIngredients, 0, {onion, honey, sauce});
    Set(Setting::UniversalIngredient, sauce);
    Set(Setting::IngredientsPeriod, 3600);
    Set(Setting::IngredientsPrice, 20);
    Set(Setting::IngredientsPriceStep, 10);
    The<MallModel>().AddStore(kitchen);
    // The store is added but not opened, so it has no level yet. This brings it to level 1, where
    // soup can be learnt and stew can't.
    The<MallModel>().NotifyStoreLvlUp(kitchen);
  }
  static DevMenuModel& Cook() { return The<DevMenuModel>(); }
  static void Give(std::initializer_list<std::pair<uint32_t, uint32_t>> items) {
    for (const auto& [item, count] : items) BagController::AddItem(EAddWay::Task, item, count);
  }
};

TEST_F(DevMenuModelTest, DrawsWhatTheStoresCanLearn) {
  EXPECT_EQ(Cook().DevMenu(), 0u) << "nothing to cook with";
  Give({{bread, 1}, {onion, 1}, {sauce, 2}});
  // The draw is random, so one right answer proves little. Twenty in a row would hardly miss a
  // stew that could be drawn.
  for (int i = 0; i < 20; ++i) EXPECT_EQ(Cook().DevMenu(), soup);
  // The index counts within the special ingredients, so 2 is sauce. It takes three of them to
  // replace one special ingredient.
  Cook().SetSelectSpIndex(2);
  EXPECT_EQ(Cook().DevMenu(), 0u) << "two sauces are too few";
  Give({{sauce, 1}});
  EXPECT_EQ(Cook().DevMenu(), soup);
  // An index beyond the list leaves the sauce chosen.
  Cook().SetSelectSpIndex(99);
  EXPECT_EQ(Cook().DevNeedId(), (std::vector<uint32_t>{bread, sauce}));
}

TEST_F(DevMenuModelTest, ChoosesWhatIsThereAndCheapest) {
  Fill<Tables::tIngredient>(R"([{"id": 6605, "types": 6}, {"id": 6805, "types": 8}])");
  Fill<Tables::tStoretype>(R"([{"id": 105101, "Menu": [107001, 107004], "SPingredientID": 6605}])");
  The<MallModel>().ChangeStoreState(kitchen, StoreState::Open, 0);
  // What is gained stays in the bag for the next steps. Honey is passed over although it is there,
  // because no store needs it. Three sauces are chosen while nothing else will do, and one onion
  // is preferred as soon as it is there.
  const struct {
    const char* what;
    std::initializer_list<std::pair<uint32_t, uint32_t>> gain;
    uint32_t chosen;
    bool canCook;
  } steps[] = {{"nothing is there", {}, onion, false},
               {"honey is for a store that isn't", {{bread, 1}, {honey, 1}}, onion, false},
               {"only sauces", {{sauce, 3}}, sauce, true},
               {"one onion does the same", {{onion, 1}}, onion, true}};
  for (const auto& [what, gain, chosen, canCook] : steps) {
    Give(gain);
    Cook().ChooseBest();
    EXPECT_EQ(Cook().DevNeedId().back(), chosen) << what;
    EXPECT_EQ(Cook().CanCook(), canCook) << what;
  }
}

TEST_F(DevMenuModelTest, TheFirstDishIsNew) {
  // Soup is a default dish here, so having it doesn't count as an invention. As nothing has been
  // invented yet, the draws have to give stew, the one dish that is new.
  Fill<Tables::tStoretype>(
      R"([{"id": 105101, "Menu": [107001, 107004], "defaultMenu": [107001], "maxLvl": 2}])");
  // Level 2 makes stew available. Without it soup would be the one dish to draw.
  The<MallModel>().NotifyStoreLvlUp(kitchen);
  The<MallModel>().SetMenuHad(kitchen, soup);
  Give({{bread, 3}, {onion, 3}});
  EXPECT_EQ(Cook().ChanceOfNew(), 100);
  for (int i = 0; i < 20; ++i) EXPECT_EQ(Cook().DevMenu(), stew);
  EXPECT_FALSE(DevMenuModel::MayDrawAgain(stew)) << "would be lost";
  EXPECT_TRUE(DevMenuModel::MayDrawAgain(soup));
  Cook().FinishDev(stew, Cook().DevNeedId());
  EXPECT_TRUE(Cook().HasInvented());
}

TEST_F(DevMenuModelTest, PetsOfTheStoreHelpToFindRareDishes) {
  Fill<Tables::tMenu>(R"([{"id": 107001, "Ingredient": 6605, "unlockLevel": [105101, 1], "mixtureRate": 1},
      {"id": 107004, "Ingredient": 6605, "unlockLevel": [105101, 1], "mixtureRate": 1, "rareRank": 1}])");
  Fill<Tables::tPets>(R"([{"id": 2007, "max_hungry": 100, "bonusType": 5, "raremenuRate": [900]}])");
  Give({{bread, 1}, {onion, 1}});
  const auto rareOnes = [] {
    int count = 0;
    for (int i = 0; i < 1000; ++i) count += Cook().DevMenu() == stew;
    return count;
  };
  // Both dishes have the same weight, so about half of 1000 draws are stew. The margin is nearly
  // four standard deviations of about 16, so chance hardly ever breaks the test.
  EXPECT_NEAR(rareOnes(), 500, 60);
  The<PetModel>().AddNewPet(2007);
  The<MallModel>().SettlePet(kitchen, 0, 2007);
  // A rate of 900 percent on top lifts the weight of stew from 1 to 10, against 1 for soup: 1000 *
  // 10 / 11 = 909.
  EXPECT_NEAR(rareOnes(), 909, 40) << "ten to one";
}

TEST_F(DevMenuModelTest, PaysAllOrNothing) {
  Give({{bread, 2}, {onion, 2}});
  // Kept from the time of the draw. FinishDev has to take these and not what is chosen when it is
  // called, so the onions go down from 2 to 1 although sauce is selected by then.
  const std::vector<uint32_t> drawnWith = Cook().DevNeedId();
  Cook().SetSelectSpIndex(2);  // chosen while the dish was shown
  EXPECT_EQ(Cook().ChanceOfNew(), 100);
  EXPECT_TRUE(Cook().FinishDev(soup, drawnWith));
  EXPECT_EQ(Cook().ChanceOfNew(), 0) << "what comes next is known";
  EXPECT_EQ(BagController::GetItemCount(onion), 1u);
  EXPECT_EQ(BagController::GetStarNum(), 1u);
  EXPECT_EQ(BagController::GetItemCount(box), 1u);
  EXPECT_EQ(The<MallModel>().GetStoreData(kitchen)->ListMenu, std::vector<uint32_t>{soup});

  // A known dish still costs its ingredients, but brings no second star. The sauce below came from
  // finishing, as the test gave none.
  EXPECT_TRUE(Cook().FinishDev(soup, drawnWith)) << "known already";
  EXPECT_EQ(BagController::GetStarNum(), 1u);
  EXPECT_EQ(BagController::GetItemCount(sauce), 1u);
  // There is bread again but no onion. The bread has to be still there after the refusal, so
  // nothing may be taken before all of it is checked.
  Give({{bread, 1}});
  EXPECT_FALSE(Cook().FinishDev(stew, drawnWith)) << "the onions are used up";
  EXPECT_EQ(BagController::GetItemCount(bread), 1u);
}

TEST_F(DevMenuModelTest, ThreeDrawsADayMayBeRepeated) {
  for (const int32_t left : {3, 2, 1}) {
    EXPECT_EQ(Cook().GetDevTime(), left);
    Cook().SetDevTime();
  }
  EXPECT_EQ(Cook().GetDevTime(), 0);
  // A day later the count is back at three, without a restart.
  Engine::ClockControl::ShiftWall(86'400'000);
  EXPECT_EQ(Cook().GetDevTime(), 3);
}

TEST_F(DevMenuModelTest, ShopGetsNewGoodsInTimeAndForDiamonds) {
  Fill<Tables::tItem>(R"([{"id": 6605}])");
  Cook().RefreshInTime();
  // The base for the steps below, which compare how far the next renewal has moved since.
  const int64_t first = Cook().GetDevMenuShopRefreshCD();
  // The goods can be bought twice, for 100 and then 300, and once sold out the price shows 100
  // again. A renewal for diamonds costs 20, then 30, and is refused while nothing has been sold;
  // one that comes in time sets the price back to 20. After 9000 s the next renewal has moved by
  // two whole periods, 2 * 3600 = 7200, so the half period already gone still counts.
  const struct {
    const char* what;
    std::function<void()> happens;
    uint32_t left, price, refresh;
    int64_t next;  // seconds after the first renewal
  } steps[] = {
      {"at first", [] {}, 2, 100, 20, 0},
      {"too dear", [] { EXPECT_TRUE(Cook().BuyGoods(1).empty()); }, 2, 100, 20, 0},
      {"one is bought",
       [] {
         Give({{2, 400}}), Cook().BuyGoods(1);
       },
       1, 300, 20, 0},
      {"the last one", [] { Cook().BuyGoods(1); }, 0, 100, 20, 0},
      {"sold out",
       [] {
         Give({{2, 400}}), Cook().BuyGoods(1);
       },
       0, 100, 20, 0},
      {"no diamonds", [] { EXPECT_FALSE(Cook().RefreshForPrice()); }, 0, 100, 20, 0},
      {"new ones for diamonds",
       [] {
         Give({{1, 20}}), Cook().RefreshForPrice();
       },
       2, 100, 30, 0},
      {"nothing is missing",
       [] {
         Give({{1, 30}});
         EXPECT_FALSE(Cook().RefreshForPrice());
       },
       2, 100, 30, 0},
      {"not yet", [] { Cook().RefreshInTime(); }, 2, 100, 30, 0},
      {"two and a half periods later",
       [] { Engine::ClockControl::ShiftWall(9'000'000), Cook().RefreshInTime(); }, 2, 100, 20, 7200}};
  for (const auto& step : steps) {
    step.happens();
    EXPECT_EQ(Cook().DevMenuGoodsLeftTimes(1), step.left) << step.what;
    EXPECT_EQ(Cook().PriceOf(1), step.price) << step.what;
    EXPECT_EQ(Cook().RefreshPrice(), step.refresh) << step.what;
    EXPECT_EQ(Cook().GetDevMenuShopRefreshCD() - first, step.next) << step.what;
  }
  // Two purchases brought one onion each. The 400 cash given after the shop was sold out is
  // untouched.
  EXPECT_EQ(BagController::GetItemCount(onion), 2u);
  EXPECT_EQ(BagController::GetCashNum(), 400u) << "what is sold out costs nothing";
}

}  // namespace
}  // namespace Nuvor::Game
