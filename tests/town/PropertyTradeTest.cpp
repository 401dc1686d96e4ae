/*
 * Checks buying and selling for money: a trade must pass the tests of stock, room and cash, and
 * then changes the bag, the garage and the net worth together. The fixture offers one house with
 * two places and two models of cars, one of them a single piece. Cash comes from Give, and the
 * tests read the results from the bag and from the property model. They also cover the advice on
 * what to buy or sell next and the stars for overtaking rivals.
 */
#include "core/PlayerTest.h"
#include "core/events/HostEvents.h"
#include "core/events/StoryEvents.h"
#include "town/CityMapModel.h"
#include "town/PropertyData.h"
#include "town/PropertyModel.h"
#include "town/PropertyTrade.h"

namespace Nuvor::Game {
namespace {

class PropertyTradeTest : public PlayerTest {
 protected:
  static constexpr uint32_t house = 101301;

  void SetUp() override {
    PlayerTest::SetUp();
    Fill<Tables::tProperty>(R"([{"id": 101301, "type": 2, "wealth_buff": 100}])");
    Fill<Tables::tHouse>(R"([{"id": 1, "buildingId": 101301, "price": 500, "garage": [1, 2]}])");
    Fill<Tables::tCar>(R"([{"id": 1, "num": 1, "price": 30, "wealthBuff": 7},
                           {"id": 2, "num": 5, "price": 99, "wealthBuff": 20}])");
    Begin();
    // The stock comes from the car table, so the table has to be filled before this.
    The<PropertyModel>().InitCars();
  }
  // Item 2 is the cash that GetCashNum reads.
  static void Give(uint32_t cash) { BagController::AddItem(EAddWay::Task, 2, cash); }
  static bool BuyHouse() { return PropertyTrade::BuyHouse(*Table<Tables::tHouse>::FindItemByID(1)); }
  static bool BuyCar(uint32_t car) { return PropertyTrade::BuyCar(*Table<Tables::tCar>::FindItemByID(car)); }
  static uint32_t Worth() { return BagController::GetItemCount(BagController::id_SOURCE_NETWORTH); }
};

TEST_F(PropertyTradeTest, SellsAHouseOnceToWhoHasAllTheMoney) {
  Note<ActiveTreeHoleEvent>([](const ActiveTreeHoleEvent& event) { return std::to_string(event.objectId); });
  Note<ActivityChangeEvent>([](const ActivityChangeEvent& event) { return std::to_string(event.id); });
  Give(499);
  EXPECT_FALSE(BuyHouse());
  EXPECT_EQ(Worth(), 0u);
  Give(1);
  EXPECT_TRUE(BuyHouse());
  // The events are taken after both attempts, so this also proves that the refused one sent
  // neither of them.
  EXPECT_EQ(TakeEvents(), "1 1005 ");
  Give(500);
  // The money would do this time, so the refusal comes from owning the house already.
  EXPECT_FALSE(BuyHouse());
  EXPECT_EQ(BagController::GetCashNum(), 500u);
  EXPECT_EQ(Worth(), 100u);
  EXPECT_TRUE(The<PropertyModel>().GarageAvailable());
}

TEST_F(PropertyTradeTest, CarsNeedStockRoomAndMoney) {
  Give(800);
  EXPECT_FALSE(BuyCar(1)) << "there is no garage";
  EXPECT_TRUE(BuyHouse());
  EXPECT_TRUE(BuyCar(1));
  EXPECT_FALSE(BuyCar(1)) << "it was the last one";
  EXPECT_TRUE(BuyCar(2));
  EXPECT_FALSE(BuyCar(2)) << "the garage is full";
  // 171 are left. The three refused purchases cost nothing.
  EXPECT_EQ(BagController::GetCashNum(), 800u - 500 - 30 - 99);
  EXPECT_EQ(Worth(), 100u + 7 + 20);
  PropertyTrade::SellCar(house, 0);
  // Leaves 98, one less than car 2 costs. A place is free and four of the model are in stock, so
  // money is the one thing missing.
  BagController::TryPurchase(EPurchaseWay::None, 2, BagController::GetCashNum() - 98);
  EXPECT_FALSE(BuyCar(2)) << "the money is short";
  EXPECT_TRUE(The<PropertyModel>().GarageAvailable());
}

TEST_F(PropertyTradeTest, TellsWhatWouldAddToTheNetWorthNext) {
  const auto next = [] {
    const auto* const house = PropertyTrade::NextHouse();
    const auto* const car = PropertyTrade::NextCar();
    // Nothing to suggest is null, written here as 0.
    return std::pair(house ? house->wealth_buff : 0, car ? car->wealthBuff : 0);
  };
  EXPECT_EQ(next(), std::pair(100, 7)) << "the cheapest";
  Give(1000);
  EXPECT_EQ(next(), std::pair(100, 20)) << "the best that can be paid";
  BuyHouse();
  BuyCar(1);
  EXPECT_EQ(next(), std::pair(0, 20));
  // 470 were left before this and the stock isn't empty, but now both places are taken.
  BuyCar(2);
  EXPECT_EQ(next(), std::pair(0, 0)) << "another one of the same would need another garage";
}

TEST_F(PropertyTradeTest, StarsForRivalsOutlastTheCar) {
  Fill<Tables::tRank>(R"([{"id": 1, "value": 110, "reward": 3}, {"id": 2, "value": 90, "reward": 1}])");
  Give(1000);
  BuyHouse();
  BuyCar(2);
  PropertyTrade::SellCar(house, 0);
  // The house lifts the worth to 100, past the rival with 90, and the car to 120, past the one
  // with 110: 1 + 3 stars. Selling the car and passing 110 again must not pay twice.
  EXPECT_EQ(BagController::GetStarNum(), 4u);
  BuyCar(2);
  PropertyTrade::SellCar(house, 0);
  EXPECT_EQ(BagController::GetStarNum(), 4u);
}

TEST_F(PropertyTradeTest, AFullGarageNamesTheCarThatMakesRoom) {
  Fill<Tables::tCar>(R"([{"id": 1, "num": 1, "price": 30, "wealthBuff": 7},
                         {"id": 2, "num": 5, "price": 99, "wealthBuff": 20},
                         {"id": 3, "num": 1, "price": 200, "wealthBuff": 30}])");
  // Runs again because the table has changed: car 3 needs its stock too.
  The<PropertyModel>().InitCars();
  Give(1000);
  BuyHouse();
  BuyCar(2);
  EXPECT_EQ(PropertyTrade::CarToSell().house, 0u) << "there is room";
  BuyCar(1);
  EXPECT_EQ(PropertyTrade::CarToSell().house, house);
  // Car 1 in place 1 adds 7, less than the 20 of its neighbour, and 371 in cash are enough for car
  // 3.
  EXPECT_EQ(PropertyTrade::CarToSell().place, 1);
  PropertyTrade::SellCar(house, 1);
  BuyCar(3);
  // The garage is full again with 20 and 30. The single car 3 is gone, and another car 2 would add
  // no more than the one that left.
  EXPECT_EQ(PropertyTrade::CarToSell().house, 0u) << "there is no better one";
}

TEST_F(PropertyTradeTest, ASoldCarBringsATenthAndTakesItsWorthAlong) {
  Give(1000);
  BuyHouse();
  BuyCar(2);
  BuyCar(2);
  const uint32_t cash = BagController::GetCashNum();
  PropertyTrade::SellCar(house, 0);
  EXPECT_EQ(The<PropertyData>().bossCar, 2u) << "he drives the other one";
  EXPECT_EQ(Worth(), 120u);
  PropertyTrade::SellCar(house, 0);
  // A tenth of 99 is paid as 9. The second sale of place 0 finds no car, so the sum grows once.
  EXPECT_EQ(BagController::GetCashNum(), cash + 9) << "an empty place brings nothing";
  PropertyTrade::SellCar(house, 1);
  EXPECT_EQ(The<PropertyData>().bossCar, 0u);
  EXPECT_EQ(BagController::GetNetWorth(), 100u);
}

}  // namespace
}  // namespace Nuvor::Game
