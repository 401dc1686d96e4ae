/*
 * Checks houses, garages and the stock of cars on small tables that the fixture fills before the
 * game begins. Buying a house marks its building as owned and adds its garage; the tests then buy,
 * park, drive and sell cars and compare the garages as text, the car in use and the net worth.
 * Restart shows what outlasts a session.
 */
#include "core/PlayerTest.h"
#include "core/tables/CityTables.h"
#include "town/CityMapModel.h"
#include "town/PropertyData.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

// Two houses with a garage each, and three models of cars.
class PropertyModelTest : public PlayerTest {
 protected:
  static constexpr uint32_t snail = 101301, ferry = 101302;

  void SetUp() override {
    PlayerTest::SetUp();
    Fill<Tables::tProperty>(R"([{"id": 101301, "type": 2, "wealth_buff": 100},
                                {"id": 101302, "type": 2, "wealth_buff": 300}])");
    Fill<Tables::tHouse>(R"([{"id": 1, "buildingId": 101301, "garage": [1, 2]},
                             {"id": 2, "buildingId": 101302, "garage": [7]}])");
    Fill<Tables::tCar>(R"([{"id": 1, "num": 1, "wealthBuff": 20}, {"id": 2, "num": 5, "wealthBuff": 40},
                           {"id": 3, "num": 5, "wealthBuff": 80}])");
    Begin();
    Cars().InitCars();
  }
  static PropertyModel& Cars() { return The<PropertyModel>(); }
  static void Buy(uint32_t house) {
    The<CityMapModel>().SetBuildingState(house, 1);
    // The last digit of the building gives the row of the house: 101302 % 10 is 2.
    Cars().AddGarage(*Table<Tables::tHouse>::FindItemByID(house % 10));
  }
  // Like "1 2* | 3": the boss drives 2.
  static std::string Garages() {
    std::string text;
    for (const auto& [house, garage] : The<PropertyData>().garageDict) {
      if (!text.empty()) text += "| ";
      // An empty place has car 0, and a space follows each place, so two empty garages read "0 0 |
      // 0 ".
      for (const GarageData& place : garage) text += std::to_string(place.carId) + (place.inUse ? "* " : " ");
    }
    return text;
  }
};

TEST_F(PropertyModelTest, NewCarsTakeTheFirstFreePlaceAndTheBossDrivesThem) {
  EXPECT_FALSE(Cars().GarageAvailable());
  Buy(snail);
  Buy(ferry);
  // The steps build on one another, so a new one in the middle changes what the later ones must
  // expect. Selling the car he drives leaves the boss without any, though car 3 is still there.
  const struct {
    const char* what;
    std::function<void()> happens;
    const char* garages;
    uint32_t bossCar;
  } steps[] = {
      {"the first car", [] { Cars().BuyCar(2); }, "2* 0 | 0 ", 2},
      {"another one", [] { Cars().BuyCar(3); }, "2 3* | 0 ", 3},
      {"in the next house", [] { Cars().BuyCar(1); }, "2 3 | 1* ", 1},
      {"there is no room", [] { Cars().CarParked(2); }, "2 3 | 1* ", 1},
      {"he takes the first", [] { Cars().DriveCar(snail, 0); }, "2* 3 | 1 ", 2},
      {"one is sold", [] { Cars().SellCar(ferry, 0); }, "2* 3 | 0 ", 2},
      {"so is his", [] { Cars().SellCar(snail, 0); }, "0 3 | 0 ", 0},
      {"its place is free", [] { Cars().BuyCar(2); }, "2* 3 | 0 ", 2},
      {"no such place", [] { Cars().SellCar(snail, 2), Cars().DriveCar(99, 0); }, "2* 3 | 0 ", 2},
      {"the house again", [] { Buy(snail); }, "2* 3 | 0 ", 2},
  };
  for (const auto& step : steps) {
    step.happens();
    EXPECT_EQ(Garages(), step.garages) << step.what;
    EXPECT_EQ(The<PropertyData>().bossCar, step.bossCar) << step.what;
  }
  // Car 1 was sold and its 20 went with it: 400 for the houses and 120 for cars 2 and 3 make 520.
  EXPECT_EQ(BagController::GetNetWorth(), 100u + 300 + 40 + 80);
}

TEST_F(PropertyModelTest, ShopsRunOutOfCars) {
  EXPECT_TRUE(Cars().IsCarEnought(1));
  Cars().ReduceCar(1);
  EXPECT_FALSE(Cars().IsCarEnought(1));
  EXPECT_FALSE(Cars().IsCarEnought(99));
  Restart();
  // The stock of one is used up, and a second InitCars must not fill it again from the table.
  Cars().InitCars();
  EXPECT_FALSE(Cars().IsCarEnought(1)) << "they don't get new ones";
}

TEST_F(PropertyModelTest, HouseIsThePlayersEvenIfTheGameEndedDuringTheCongratulations) {
  EXPECT_TRUE(Cars().GetFirstTime(snail));
  Cars().AddFirstTime(snail);
  Buy(snail);
  // In the session of the purchase the house doesn't count as bought yet; after Restart it does.
  EXPECT_FALSE(Cars().IsBoughtBuilding(snail));
  Restart();
  EXPECT_TRUE(Cars().IsBoughtBuilding(snail));
  EXPECT_FALSE(Cars().IsBoughtBuilding(ferry));
  EXPECT_FALSE(Cars().GetFirstTime(snail));
}

}  // namespace
}  // namespace Nuvor::Game
