/*
 * Checks the state of the town and what its great projects bring in. CityMapModel keeps state,
 * level and cash of each building, and GreatBuildingController reads the levels to give power,
 * mood and the earnings of the market. The market earns by timer while the game runs and by
 * OfflineCash for the time away, both limited by earn_max of its level. The tables are filled
 * before Begin, which builds the town from them.
 */
#include "core/PlayerTest.h"
#include "presentation/badges/BadgeEvents.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/GreatBuildingController.h"

namespace Nuvor::Game {
namespace {

// An office that is free and one that isn't, a house, and a great project of each kind.
class CityMapModelTest : public PlayerTest {
 protected:
  static constexpr uint32_t mill = 101501, fountain = 101502, market = 101503;
  static constexpr const char* town = R"([
    {"id": 101201, "type": 1, "unlock_require": [0]},
    {"id": 101202, "type": 1, "unlock_require": [150000]},
    {"id": 101301, "type": 2, "wealth_buff": 100},
    {"id": 101501, "type": 4, "improve_type": 0, "unlock_require": [1, 2], "power_improve": [5, 8]},
    {"id": 101502, "type": 4, "improve_type": 1, "unlock_require": [1, 2], "power_improve": [3, 4]},
    {"id": 101503, "type": 4, "improve_type": 2, "unlock_require": [1, 2, 3], "power_improve": [100, 100, 0],
     "earn_max": [2000, 1000000, 10], "earn_rate": [50, 70, 0]}])";

  void SetUp() override {
    PlayerTest::SetUp();
    Engine::ClockControl::SetZone("UTC");
    Fill<Tables::tProperty>(town);
    Fill<Tables::tRegion>(
        R"([{"id": 1, "starNeed": 0}, {"id": 2, "starNeed": 45}, {"id": 3, "starNeed": 90}])");
    Begin();
  }
  static CityMapModel& Town() { return The<CityMapModel>(); }
  static uint32_t Cash() { return Town().GetBuildingData(market)->cash; }
};

TEST_F(CityMapModelTest, BeginsWithTheFreeOffice) {
  std::string town;
  for (const auto& [id, building] : The<CityMapData>().dicBuildingData)
    town += Engine::Format("{0}:{1}:{2} ", id % 1000, building.buildingState, building.buildingLv);
  // The office with price 0 is owned from the start. Projects begin at level 0, while buildings
  // without levels have -1.
  EXPECT_EQ(town, "201:1:-1 202:0:-1 301:0:-1 501:0:0 502:0:0 503:0:0 ");
}

TEST_F(CityMapModelTest, TakesInWhatIsNewAndKeepsTheRest) {
  Town().SetBuildingLv(market, 2);
  The<CityMapData>().SetAreaIndex(1);

  // One building has gone, another came.
  Fill<Tables::tProperty>(R"([{"id": 101201, "type": 1, "unlock_require": [0]}, {"id": 101504, "type": 4}])");
  Restart();
  EXPECT_EQ(The<CityMapData>().areaIndex, 1u);
  EXPECT_EQ(Town().GetBuildingData(101504)->buildingLv, 0);
  // The new table has no market, but its level is kept.
  EXPECT_EQ(Town().GetBuildingData(market)->buildingLv, 2);
  EXPECT_FALSE(Town().CanEarnCash()) << "the market isn't in the tables any more";
}

TEST_F(CityMapModelTest, NextRegionNeedsStars) {
  const struct {
    uint32_t region, stars;
    int32_t progress;
  } cases[] = {{0, 44, 0}, {0, 1, 1}, {1, 0, 0}, {1, 45, 1}, {2, 100, 0}};
  // The stars add up over the cases: 44, 45, 45, 90 and 190. Regions count from 0, and each is
  // left with the stars that the next one needs; after the last there is nowhere to go.
  for (const auto& [region, stars, progress] : cases) {
    The<CityMapData>().SetAreaIndex(region);
    BagController::AddItem(EAddWay::Task, 3, stars);
    EXPECT_EQ(Town().CheckMapProgress(), progress) << region << ' ' << BagController::GetStarNum();
  }
}

TEST_F(CityMapModelTest, RemembersWhenThePlayerWasSeenInStepsOf64Seconds) {
  // What is told as long as no time has been set.
  EXPECT_EQ(Town().GetOfflineTime(), Engine::DateTime::FromParts({.year = 2000, .month = 1, .day = 1}));
  const auto newYear = Engine::DateTime::FromParts({.year = 2025, .month = 1, .day = 1});
  // Rounded to the nearest step: 31 is less than half of 64 and falls back, 33 goes up.
  for (const auto& [seconds, kept] : {std::pair(31, 0), std::pair(33, 64)}) {
    Town().SetOfflineTime(newYear + Engine::TimeSpan::FromSeconds(seconds));
    EXPECT_EQ(Town().GetOfflineTime(), newYear + Engine::TimeSpan::FromSeconds(kept));
  }
}

TEST_F(CityMapModelTest, ProjectsGiveWhatTheirLevelSays) {
  EXPECT_EQ(GreatBuildingController::GetBuildingPower(), 0);
  Town().SetBuildingLv(mill, 2);
  Town().SetBuildingLv(fountain, 1);
  Town().SetBuildingLv(market, 9);  // more than the table has
  // The mill gives the 8 of its second level, not the sum of both. The fountain counts for the
  // mood, and the market for neither.
  EXPECT_EQ(GreatBuildingController::GetBuildingPower(), 8);
  EXPECT_EQ(GreatBuildingController::GetBuildingMood(), 3);
}

TEST_F(CityMapModelTest, MarketEarnsEveryTwoMinutesUpToItsLimit) {
  Note<MapRedPointEvent>([](const MapRedPointEvent& event) { return std::to_string(event.count); });
  GreatBuildingController::Init();
  for (int i = 0; i < 30; ++i) Frame(10);
  EXPECT_EQ(Cash(), 0u);
  Town().SetBuildingLv(market, 1);
  // Starting the timer twice must not make it run twice: the 250 seconds below hold two rounds of
  // 100, where two timers would bring 400.
  for (int i = 0; i < 2; ++i) GreatBuildingController::CashEarnTimer();
  for (int i = 0; i < 11; ++i) Frame(10);
  EXPECT_EQ(Cash(), 0u);
  for (int i = 0; i < 14; ++i) Frame(10);
  EXPECT_EQ(Cash(), 200u);
  EXPECT_EQ(TakeEvents(), "0 0 ");
  // 200 and UINT32_MAX don't fit into 32 bits and would wrap to 199. Held at 1950 instead, the
  // next round stops at the limit of 2000, not at 2050.
  Town().AddBuildingCash(market, UINT32_MAX, 1950);
  for (int i = 0; i < 24; ++i) Frame(10);
  EXPECT_EQ(Cash(), 2000u);
  EXPECT_EQ(TakeEvents(), "1 1 ") << "the till is full";
}

TEST_F(CityMapModelTest, MarketEarnsLessWithoutThePlayer) {
  const struct {
    int32_t level;
    double seconds;
    uint32_t cash;
  } cases[] = {{0, 3600, 0},     {1, 299, 0},    {1, 300, 125},      {1, 3600, 1500},
               {1, 36000, 2000}, {2, 1200, 699}, {2, 1e18, 1000000}, {3, 3600, 0}};
  for (const auto& [level, seconds, cash] : cases) {
    Town().SetBuildingLv(market, level);
    // Empties the till, as earnings would otherwise add up over the cases.
    Town().ResetBuildingCash(market);
    GreatBuildingController::OfflineCash(seconds);
    EXPECT_EQ(Cash(), cash) << level << ' ' << seconds;
  }
}

}  // namespace
}  // namespace Nuvor::Game
