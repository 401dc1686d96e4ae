#include "building/BuildingTest.h"
#include "rooms/RoomAdvice.h"

namespace Nuvor::Game {
namespace {

class RoomAdviceTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    Fill<Tables::tFurniture>(R"([
        {"id":10310401,"furniture_id":103104,"level":1,"cost":[2,300],"progressValue":10},
        {"id":10310402,"furniture_id":103104,"level":2,"cost":[2,1100],"progressValue":20},
        {"id":10311101,"furniture_id":103111,"level":1,"cost":[2,150],"progressValue":10},
        {"id":10311102,"furniture_id":103111,"level":2,"cost":[2,900],"progressValue":20}])");
    House().TotalPower = 100;
    Give(BagController::id_SOURCE_CASH, 5000);
  }
};

// Three desks and a printer; the companies want two desks, and the post a printer.
TEST_F(RoomAdviceTest, NamesWhatDoesMostGood) {
  RoomData& office = Room("Office_1");
  const struct {
    uint32_t desks[3], printer, tenant, cash;
    std::optional<size_t> next;
    const char* why;
  } cases[] = {{{1, 0, 0}, 0, 0, 5000, 1, "without a second desk nobody moves in"},
               {{1, 1, 0}, 0, 0, 5000, 3, "the cheaper one of two empty places"},
               {{1, 1, 0}, 1, 0, 5000, 2, "an empty place before a better desk"},
               {{2, 1, 2}, 2, 0, 5000, 1, "what is left"},
               {{1, 1, 1}, 0, post, 5000, 0, "what the tenant wants"},
               {{1, 1, 1}, 0, post, 200, 3, "what can be paid"},
               {{2, 2, 0}, 1, post, 5000, 3, "no new desk that the tenant would look down on"},
               {{2, 2, 0}, 2, post, 5000, 2, "or at last"},
               {{2, 2, 2}, 2, 0, 5000, std::nullopt, "nothing is left"}};
  for (const auto& each : cases) {
    for (uint32_t i = 0; i < 3; ++i) SetLevel("Office_1", desk, i, each.desks[i]);
    SetLevel("Office_1", printer, 0, each.printer);
    office.CompanyId = each.tenant;
    BagController::TryPurchase(EPurchaseWay::BuyFur, BagController::id_SOURCE_CASH,
                               BagController::GetCashNum());
    Give(BagController::id_SOURCE_CASH, each.cash);
    EXPECT_EQ(RoomAdvice::Next(office), each.next) << each.why;
  }
}

TEST_F(RoomAdviceTest, SavesWhenTheNextLevelIsALeap) {
  const struct {
    uint32_t desks[3], printer;
    bool isTime;
  } cases[] = {{{1, 1, 0}, 1, false}, {{1, 1, 1}, 1, true}, {{2, 1, 1}, 1, false}, {{2, 2, 2}, 2, true}};
  for (const auto& each : cases) {
    for (uint32_t i = 0; i < 3; ++i) SetLevel("Office_1", desk, i, each.desks[i]);
    SetLevel("Office_1", printer, 0, each.printer);
    EXPECT_EQ(RoomAdvice::IsTimeToSave(Room("Office_1")), each.isTime) << &each - cases;
  }
}

TEST_F(RoomAdviceTest, ReckonsWhatTheNextStarCosts) {
  RoomData& office = Room("Office_1");
  for (uint32_t i = 0; i < 2; ++i) SetLevel("Office_1", desk, i, 1);
  office.RoomExp = 10;  // of 40
  const auto star = RoomAdvice::NextStar(office);
  ASSERT_TRUE(star);
  EXPECT_EQ(star->price, 150 + 300 + 900);
  EXPECT_EQ(star->begin, 3u) << "the printer is the cheapest";
  office.RoomExp = -100;
  EXPECT_FALSE(RoomAdvice::NextStar(office)) << "not even with everything";
}

}  // namespace
}  // namespace Nuvor::Game
