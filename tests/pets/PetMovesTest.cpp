/*
 * Checks what follows from giving pets a home in a store. PetMoves::Settle has to keep two records
 * in step, the store's places and the pet's own settle state, and both are compared after each
 * move. The other tests look at the effects of living there: more gifts beside a pet with a gift
 * bonus, and an income factor that follows the pet's hunger.
 */
#include "core/PlayerTest.h"
#include "core/tables/MallTables.h"
#include "mall/MallModel.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "pets/PetMoves.h"

namespace Nuvor::Game {
namespace {

// Two stores with a place for a pet each, and two pets.
class PetMovesTest : public PlayerTest {
 protected:
  static constexpr uint32_t kitchen = 105101, bar = 105102, noodle = 2001, abacus = 2003;

  void SetUp() override {
    PlayerTest::SetUp();
    Fill<Tables::tStoretype>(R"([{"id": 105101, "petLimit": 1}, {"id": 105102, "petLimit": 1}])");
    // Noodle finds exactly one gift a round, and the 100 in bonusGift of abacus adds another 100
    // percent.
    Fill<Tables::tPets>(R"([
      {"id": 2001, "max_hungry": 100, "ingredientCd": 600, "ingredientID": [6101], "ingredientRate": [100],
       "ingredientamount": [1, 1], "giftLimit": 9, "bonusType": 3, "bonus_effect": [3, 6]},
      {"id": 2003, "max_hungry": 100, "bonusType": 4, "bonusGift": [100]}])");
    Begin();
    for (const uint32_t store : {kitchen, bar}) The<MallModel>().AddStore(store);
    for (const uint32_t pet : {noodle, abacus}) The<PetModel>().AddNewPet(pet);
  }
  static uint32_t LivesIn(uint32_t store) {
    return *The<MallModel>().GetStoreData(store)->DicSettlePetId.Find(0);
  }
};

TEST_F(PetMovesTest, NobodyLivesInTwoPlaces) {
  const struct {
    const char* what;
    // The moves build on each other. Abacus takes the kitchen from noodle, who is then without a
    // home; its move to the bar leaves 0 in the kitchen. The last two moves must change nothing.
    uint32_t pet, store, inKitchen, inBar;
  } moves[] = {{"into a free place", noodle, kitchen, noodle, 0},
               {"somebody lives there", abacus, kitchen, abacus, 0},
               {"to another store", abacus, bar, 0, abacus},
               {"the one who strolls about comes back", noodle, bar, 0, noodle},
               {"a pet that the player doesn't have", 2012, bar, 0, noodle},
               {"a store that isn't there", noodle, 99, 0, noodle}};
  for (const auto& [what, pet, store, inKitchen, inBar] : moves) {
    PetMoves::Settle(pet, store, 0);
    EXPECT_EQ(std::pair(LivesIn(kitchen), LivesIn(bar)), std::pair(inKitchen, inBar)) << what;
    for (const uint32_t each : {noodle, abacus}) {
      // Works out from the expected stores where each pet should live; 0 means that it strolls
      // about.
      const uint32_t home = each == inKitchen ? kitchen : each == inBar ? bar : 0;
      EXPECT_EQ(The<PetModel>().GetPetInfo(each)->GetSettleState().first, home) << what;
    }
  }
}

TEST_F(PetMovesTest, WhoLivesWithACleverPetFindsMore) {
  const auto find = [] {
    // 600'000 milliseconds are one ingredientCd of 600 seconds. The gifts are cleared afterwards,
    // so each call counts a single round.
    Engine::ClockControl::ShiftWall(600'000);
    The<PetModel>().PetGrowth();
    PetInfo& pet = *The<PetModel>().GetPetInfo(noodle);
    const int32_t found = pet.CountOfGifts();
    pet.DicAwardItem.Clear();
    return found;
  };
  PetMoves::Settle(noodle, kitchen, 0);
  PetMoves::Settle(abacus, bar, 0);
  EXPECT_EQ(find(), 1);
  PetMoves::Settle(abacus, kitchen, 1);
  EXPECT_EQ(find(), 2);
}

TEST_F(PetMovesTest, AStoreEarnsLessAsSoonAsItsPetIsHungry) {
  Set(Setting::PetAppetite, 1);
  Set(Setting::WellFed, 60);
  PetMoves::Settle(noodle, kitchen, 0);
  // One point above WellFed, so the higher bonus of 6 applies at first.
  The<PetModel>().SetPetHunger(noodle, 61);
  The<MallModel>().RefreshStoreIncomeBuf(kitchen);
  EXPECT_FLOAT_EQ(The<MallModel>().GetStoreIncomeBuf(kitchen), 1.06f);
  // 30 seconds with an appetite of 1 bring 61 down to 60, which no longer counts as well fed. The
  // income must follow without a refresh from here.
  for (int second = 0; second < 30; ++second) The<PetModel>().PetGrowth();
  EXPECT_FLOAT_EQ(The<MallModel>().GetStoreIncomeBuf(kitchen), 1.03f);
}

}  // namespace
}  // namespace Nuvor::Game
