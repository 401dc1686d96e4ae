/*
 * Buys and moves between buildings of a small town and checks what BuildingTrade asks for and what
 * it changes. Each test starts with 1000 in cash and no stars. A purchase touches several models
 * at once, so the tests look at the wallet, the state or level of the building, the power of the
 * floor and the events sent.
 */
#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "core/PlayerTest.h"
#include "core/events/CityEvents.h"
#include "core/events/GuideEvents.h"
#include "core/tables/BuildingTables.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

class BuildingTradeTest : public PlayerTest {
 protected:
  static constexpr uint32_t office = 101202, house = 101301, mill = 101501, fountain = 101502;

  void SetUp() override {
    PlayerTest::SetUp();
    Fill<Tables::tProperty>(R"([
      {"id": 101202, "type": 1, "unlock_require": [300], "starNeed": 5},
      {"id": 101301, "type": 2, "wealth_buff": 60},
      {"id": 101501, "type": 4, "unlock_require": [100, 200], "power_improve": [5, 8]},
      {"id": 101502, "type": 4, "improve_type": 1, "unlock_require": [10], "power_improve": [3], "wealth_request": [60]}])");
    Fill<Tables::tRoomList>(R"([{"id": 101202}])");
    Begin();
    BagController::AddItem(EAddWay::Task, 2, 1000);
  }
  // The id must be in the table above, since the pointer is followed unchecked.
  static const BuildingData& Building(uint32_t id) { return *The<CityMapModel>().GetBuildingData(id); }
};

TEST_F(BuildingTradeTest, SellsAnOfficeOnceAndOnlyForStars) {
  EXPECT_FALSE(BuildingTrade::Buy(office));
  BagController::AddItem(EAddWay::Task, 3, 5);
  EXPECT_TRUE(BuildingTrade::Buy(office));
  // There are still 700 in cash and 5 stars, so it is refused for being owned already.
  EXPECT_FALSE(BuildingTrade::Buy(office));
  EXPECT_EQ(BagController::GetCashNum(), 700u);
  EXPECT_TRUE(Building(office).buildingState == 1 && The<PropertyModel>().IsBoughtBuilding(office));
}

TEST_F(BuildingTradeTest, SellsProjectsLevelByLevelAndTheirPowerArrivesOnce) {
  std::string course;
  // Ends when the last level is bought, not for want of money. The power of a level replaces that
  // of the one before: 8 at the end, not 5 + 8.
  while (BuildingTrade::Buy(mill))
    course += Engine::Format("{0}:{1} ", BagController::GetCashNum(), The<FloorModel>().TotalPower);
  EXPECT_EQ(course, "900:5 700:8 ");
  EXPECT_FALSE(BuildingTrade::Price(Building(mill)));
  EXPECT_EQ(BuildingTrade::Gain(Building(mill)), 8);
}

TEST_F(BuildingTradeTest, AProjectForTheRichCheersEverybodyUp) {
  Note<BuyMoodBuildEvent>([](const BuyMoodBuildEvent&) { return "mood"; });
  EXPECT_EQ(BuildingTrade::LackFor(Building(fountain)), BuildingTrade::Lack::NetWorth);
  EXPECT_FALSE(BuildingTrade::Buy(fountain));
  // The house brings a wealth_buff of 60, exactly what the fountain requests, so reaching the
  // limit is enough.
  The<CityMapModel>().SetBuildingState(house, 1);
  EXPECT_TRUE(BuildingTrade::Buy(fountain));
  EXPECT_EQ(TakeEvents(), "mood ");
}

TEST_F(BuildingTradeTest, TheCompanyMovesOnceAndIntoOfficesOnly) {
  Note<MoveBuildingEvent>([](const MoveBuildingEvent& event) { return std::to_string(event.buildingId); });
  // The house is no office, and the second move to the office leads nowhere new, so one event is
  // left.
  for (const uint32_t building : {house, office, office}) BuildingTrade::MoveTo(building);
  EXPECT_EQ(TakeEvents(), "101202 ");
  EXPECT_EQ(The<FloorData>().BuildingId, office);
}

TEST_F(BuildingTradeTest, WhoCannotPayKeepsEverything) {
  // Leaves 50, and the first level of the mill costs 100.
  BagController::TryPurchase(EPurchaseWay::None, 2, 950);
  EXPECT_FALSE(BuildingTrade::Buy(mill));
  EXPECT_TRUE(BagController::GetCashNum() == 50 && Building(mill).buildingLv == 0);
}

}  // namespace
}  // namespace Nuvor::Game
