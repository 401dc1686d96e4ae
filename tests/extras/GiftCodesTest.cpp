/*
 * Grants gifts from JSON answers, good and broken, and compares the growth of diamonds and stamina
 * and the number of listed rewards with a table.
 */
#include "building/BuildingTest.h"
#include "extras/GiftController.h"
#include "pets/PetModel.h"

namespace Nuvor::Game {
namespace {

TEST_F(BuildingTest, AGiftCodePaysWhatItsAnswerLists) {
  // Item 1 pays diamonds, item 3004 stamina. A pet already owned pays its 300 diamonds instead,
  // and one draw of group 7 gives 2 diamonds and 1 stamina.
  Fill<Tables::tItem>(R"([{"id":1},{"id":3004},{"id":2001,"itemType":"Pet","diamondValue":300}])");
  Fill<Tables::tPets>(R"([{"id":2001}])");
  Fill<Tables::tDropGroup>(R"([{"id":7,"itemIdGroups":[1,3004],"itemsCount":[2,1]}])");
  // Amounts may be numbers or text. A group is drawn at most 10 times, so 25 pays 20 and 10, and
  // at least once, also for "many"; an item with such an amount pays nothing.
  const struct {
    const char* answer;
    uint32_t diamonds, stamina;
    size_t listed;
  } cases[] = {
      {R"([{"id":"tItem_3004","num":"5"},{"id":"tItem_1","num":25}])", 25, 5, 2},
      {R"([{"id":"tItem_2001","num":1},{"id":"tItem_2001","num":1}])", 300, 0, 2},
      {R"([{"id":"tDropGroup_7","num":25}])", 20, 10, 20},
      {R"([{"id":"tDropGroup_7","num":0}])", 2, 1, 2},
      {R"([{"id":"tDropGroup_7","num":"many"}])", 2, 1, 2},
      {R"([{"id":"tItem_1","num":-1},{"id":"tItem_1","num":"many"},{"id":"tItem_99","num":1}])", 0, 0, 0},
      {R"([{"id":"tItem","num":1},{"id":"tItem_-1","num":1},{"id":"tDropGroup_9","num":1},{"num":1},7])", 0,
       0, 0},
      {R"([])", 0, 0, 0},
      {R"({"id":"tItem_1"})", 0, 0, 0},
      {R"([{"id")", 0, 0, 0}};
  for (const auto& one : cases) {
    // The bag keeps filling from row to row, so only differences are compared.
    const uint32_t diamonds = BagController::GetDiamondNum(), stamina = BagController::GetVitNum();
    EXPECT_EQ(GiftController::Grant(one.answer).size(), one.listed) << one.answer;
    EXPECT_EQ(BagController::GetDiamondNum() - diamonds, one.diamonds) << one.answer;
    EXPECT_EQ(BagController::GetVitNum() - stamina, one.stamina) << one.answer;
  }
  EXPECT_TRUE(The<PetModel>().BoughtBefor(2001));
}

}  // namespace
}  // namespace Nuvor::Game
