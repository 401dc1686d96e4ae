/*
 * Checks the life of a player's pets: how they arrive, get hungry, eat, find gifts and hand them
 * over, and what the interface tells about them. Time is driven in two ways: ShiftWall moves the
 * clock for absence and gifts, while repeated calls of PetGrowth stand for seconds of play. SetUp
 * gives the player the noodle pet, and its event stays in the list until a test calls TakeEvents.
 * Tests that count events therefore empty the list first.
 */
#include "building/FloorData.h"
#include "core/PlayerTest.h"
#include "core/events/PetEvents.h"
#include "core/save/PlayerClock.h"
#include "core/tables/MergeTables.h"
#include "merge/ComposeModel.h"
#include "pets/PetData.h"
#include "pets/PetGifts.h"
#include "pets/PetMeal.h"
#include "pets/PetModel.h"
#include "shop/Business.h"

namespace Nuvor::Game {
namespace {

// Three pets: one for a store's income, one for gifts, one that only looks good.
class PetModelTest : public PlayerTest {
 protected:
  static constexpr uint32_t noodle = 2001, abacus = 2003, bean = 2012;

  void SetUp() override {
    PlayerTest::SetUp();
    // Nothing is left to chance: the single ingredient has a rate of 100 and its smallest and
    // largest amounts are equal. Noodle finds exactly 2 in each round of 600 seconds.
    Fill<Tables::tPets>(R"([
      {"id": 2001, "max_hungry": 100, "bonusType": 3, "bonus_effect": [3, 6], "ingredientCd": 600,
       "ingredientID": [6101], "ingredientRate": [100], "ingredientamount": [2, 2], "giftLimit": 9},
      {"id": 2003, "max_hungry": 100, "bonusType": 4, "bonusGift": [5], "ingredientCd": 600,
       "ingredientID": [6101], "ingredientRate": [100], "ingredientamount": [1, 1], "giftLimit": 8},
      {"id": 2012, "max_hungry": 100, "bonusType": 6}])");
    Begin();
    Set(Setting::PetAppetite, 2);
    Set(Setting::WellFed, 60);
    Note<AddNewPetEvent>([](const AddNewPetEvent& event) { return "new" + std::to_string(event.id); });
    Note<RefreshPetAwardEvent>([](const RefreshPetAwardEvent&) { return "gift"; });
    Pets().AddNewPet(noodle);
  }
  static PetModel& Pets() { return The<PetModel>(); }
  static PetInfo& Noodle() { return *Pets().GetPetInfo(noodle); }
  static int32_t Gifts() { return Noodle().CountOfGifts(); }
};

TEST_F(PetModelTest, ComesOnce) {
  Pets().AddNewPet(noodle);
  Pets().AddNewPet(99);
  // The one event comes from SetUp; neither the repeated pet nor the unknown 99 raises another.
  EXPECT_EQ(TakeEvents(), "new2001 ");
  EXPECT_THAT(log, testing::Contains(testing::HasSubstr("no pet 99")));

  Tables::tItem item;
  item.id = abacus, item.itemType = EnumDefine::ItemType::Pet, item.diamondValue = 30;
  Table<Tables::tItem>::Fill({.items = {item}});
  // The first reward brings the pet itself; the second finds it already there and pays its
  // diamondValue of 30 instead.
  for (int i = 0; i < 2; ++i) Business::GetReward(abacus, 1, {.way = EAddWay::Shop});
  EXPECT_EQ(BagController::GetDiamondNum(), 30u) << "for the second one";
  The<PetData>().DicPetInfo[99].Id = 99;  // from a save, when the tables still knew it
  EXPECT_EQ(Pets().ListPetsId(), (std::vector<uint32_t>{noodle, abacus}));
}

TEST_F(PetModelTest, GetsHungryWhileThePlayerIsAway) {
  const struct {
    int64_t seconds;
    int32_t before, after;
  } cases[] = {{29, 50, 50}, {95, 50, 47}, {95, 2, 0}, {10, 130, 100}, {-95, 50, 50}, {1LL << 33, 50, 0}};
  for (const auto& each : cases) {
    Pets().SetPetHunger(noodle, each.before);
    The<FloorData>().SetOfflineTime(Engine::DateTime::Now());
    // This old span must not count. With 900 seconds in place of 29, the first case would lose
    // points.
    The<FloorData>().SetOfflineSpan(Engine::TimeSpan::FromSeconds(900));  // was counted at an earlier start
    Engine::ClockControl::ShiftWall(each.seconds * 1000);
    Restart();
    EXPECT_EQ(Noodle().Hunger, each.after) << each.seconds;
  }
}

TEST_F(PetModelTest, GetsHungryWhileThePlayerIsThere) {
  Pets().SetPetHunger(noodle, 3);
  std::string hunger;
  for (int second = 1; second <= 90; ++second) {
    Pets().PetGrowth();
    // Samples the last second before each step and the step itself. Every 30th call takes 2
    // points, so 3 becomes 1 and then 0, never -1.
    if (second % 30 == 29 || second % 30 == 0) hunger += std::to_string(Noodle().Hunger) + ' ';
  }
  EXPECT_EQ(hunger, "3 1 1 0 0 0 ");
}

TEST_F(PetModelTest, EatsWhatIsThere) {
  using Answer = PetMeal::Answer;
  Tables::tPetSnacks biscuit;
  biscuit.id = 3101, biscuit.hunger_add = 30;
  Pets().SetPetHunger(noodle, 50);
  EXPECT_EQ(PetMeal::MayFeed(Noodle(), biscuit), Answer::NoneLeft);
  EXPECT_FALSE(PetMeal::Feed(Noodle(), biscuit));
  BagController::AddItem(EAddWay::Task, biscuit.id, 3);
  // 50 + 30 is 80 and fits. 80 + 30 would be 110, which is wasteful but still allowed: the biscuit
  // is used up and hunger stops at 100. One of the three biscuits is left.
  const std::pair<Answer, int32_t> meals[] = {{Answer::Yes, 80}, {Answer::Wasteful, 100}};
  for (const auto& [answer, hunger] : meals) {
    EXPECT_EQ(PetMeal::MayFeed(Noodle(), biscuit), answer);
    EXPECT_TRUE(PetMeal::Feed(Noodle(), biscuit));
    EXPECT_EQ(Noodle().Hunger, hunger);
  }
  EXPECT_EQ(BagController::GetItemCount(biscuit.id), 1u);
}

TEST_F(PetModelTest, FindsGiftsUpToALimit) {
  TakeEvents();
  const struct {
    int64_t seconds;
    int32_t gifts;
    const char* events;
  } cases[] = {{599, 0, ""},    {651, 4, "gift "}, {549, 4, ""},      {1, 6, "gift "},
               {-86400, 6, ""}, {600, 8, "gift "}, {600, 9, "gift "}, {172800, 9, "gift "}};
  for (const auto& each : cases) {
    Engine::ClockControl::ShiftWall(each.seconds * 1000);
    PlayerClock::Follow();
    Pets().PetGrowth();
    EXPECT_EQ(Gifts(), each.gifts) << each.seconds;
    EXPECT_EQ(TakeEvents(), each.events) << each.seconds;
  }
  Pets().RemoveAward(noodle, 6101, 3);
  EXPECT_EQ(Gifts(), 6);
  // Taking more than the 6 that are left removes the entry altogether, so no negative count stays
  // behind.
  Pets().RemoveAward(noodle, 6101, 7);
  EXPECT_TRUE(Noodle().DicAwardItem.Empty());
}

TEST_F(PetModelTest, GiftsGoToTheBoardAsFarAsThereIsRoom) {
  Fill<Tables::tIngredient>(R"([{"id": 6101, "mainTypes": 1}])");
  Set(Setting::FirstCells, 4);
  TakeEvents();
  Noodle().DicAwardItem.Set(6101, 6);
  // Four of the six gifts fill the four cells and two stay with the pet. The event waits until the
  // pet has none left.
  EXPECT_FALSE(PetGifts::Claim(noodle).isAll);
  EXPECT_EQ(Gifts(), 2);
  EXPECT_EQ(TakeEvents(), "") << "there are still some";
  // Empties the board, so that the last two gifts go to cells 0 and 1.
  for (const int32_t cell : {0, 1, 2, 3}) The<ComposeModel>().UseChestItem(cell);
  EXPECT_TRUE(PetGifts::Claim(noodle).isAll);
  EXPECT_EQ(The<ComposeModel>().TryGetPosToItem(1), 6101u);
  EXPECT_EQ(TakeEvents(), "gift ");
}

TEST_F(PetModelTest, TellsWhenItIsWorthALook) {
  Pets().AddNewPet(abacus);
  const struct {
    uint32_t pet;
    int32_t gifts;
    bool isWorth;
  } cases[] = {{noodle, 4, false}, {noodle, 5, true}, {abacus, 3, false}, {abacus, 4, true}};
  for (const auto& [id, gifts, isWorth] : cases) {
    PetInfo& pet = *Pets().GetPetInfo(id);
    pet.DicAwardItem.Set(6101, gifts);
    EXPECT_EQ(PetModel::DetectOnePet(&pet), isWorth) << id << ' ' << gifts;
    EXPECT_EQ(Pets().CheckPetEntryRedPointState(), isWorth) << id << ' ' << gifts;
    // Otherwise this pet's gifts would still light the red point in the next case, which looks at
    // all pets.
    pet.DicAwardItem.Clear();
  }
  EXPECT_EQ(Pets().CheckSnackRedPointState(), 1);
  Pets().SetFreeSnackTime(morning + 1);
  EXPECT_EQ(Pets().CheckSnackRedPointState(), 0);
}

TEST_F(PetModelTest, SaysWhatItAdds) {
  Pets().AddNewPet(bean);
  const struct {
    uint32_t pet;
    int32_t hunger;
    // Noodle gives its higher bonus only above WellFed: 60 still means 3, 61 means 6. The gift
    // bonus of abacus doesn't depend on hunger, and bean has nothing to tell.
    const char* text;
  } cases[] = {{noodle, 60, "No Id+3%"},
               {noodle, 61, "No Id<color=#68B865>+6%</color>"},
               {bean, 0, ""},
               {abacus, 0, "No Id+5%"}};
  for (const auto& [pet, hunger, text] : cases) {
    Pets().SetPetHunger(pet, hunger);
    EXPECT_EQ(Pets().GetPetBufDisplayString(pet), text) << pet << ' ' << hunger;
  }
}

}  // namespace
}  // namespace Nuvor::Game
