/*
 * Buys and sells houses and cars, and picks what to suggest next. A purchase checks its conditions
 * first, then takes the cash, and then records the ownership and the net worth, so a refusal
 * leaves nothing half done. NextHouse and NextCar run through the tables and let Better keep one
 * row; CarToSell relies on NextCar to tell whether making room is worthwhile. Stock and garages
 * belong to PropertyModel, cash and net worth to BagController.
 */
#include "town/PropertyTrade.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/events/StoryEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Contains.h"
#include "foundation/events/EventEmitter.h"
#include "people/street/CarController.h"
#include "phone/ChatEventManager.h"
#include "phone/PhoneModel.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/PropertyData.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;

void AddNetWorth(int32_t worth) {
  BagController::AddItem(EAddWay::Building, BagController::id_SOURCE_NETWORTH, static_cast<uint32_t>(worth));
  // Remembered apart from the bag, until the player has been congratulated on it.
  The<PropertyData>().SetGained(worth);
}

uint32_t PlaceOf(const Tables::tHouse& house) { return house.buildingId; }
uint32_t PlaceOf(const Tables::tCar& car) { return PropertyTrade::ShopOf(car); }

// What costs more is worth more.
template <class Row>
const Row* Better(const Row* known, const Row& other) {
  const auto canBuy = [](const Row& row) {
    const BuildingData* const place = The<CityMapModel>().GetBuildingData(PlaceOf(row));
    return std::cmp_less_equal(row.price, BagController::GetCashNum()) &&
           (!place || BuildingTrade::LackFor(*place) == BuildingTrade::Lack::Nothing);
  };
  // What can be bought beats what can't, whatever the prices.
  if (!known || canBuy(*known) != canBuy(other)) return !known || canBuy(other) ? &other : known;
  // Among rows that can be bought the dearer wins, else the cheaper. With 100 in cash and nothing
  // else lacking, 60, 90 and 150 give 90; 150 and 120 alone give 120.
  return (other.price > known->price) == canBuy(other) ? &other : known;
}

}  // namespace

bool PropertyTrade::BuyHouse(const Tables::tHouse& house) {
  const uint32_t id = house.buildingId;
  const BuildingData* const building = The<CityMapModel>().GetBuildingData(id);
  // State 0 is a house still for sale. This comes before TryPurchase, so an owned house can't be
  // paid for twice.
  if (!building || building->buildingState != 0) return false;
  if (!BagController::TryPurchase(EPurchaseWay::Property, BagController::id_SOURCE_CASH,
                                  static_cast<uint32_t>(house.price)))
    return false;
  AddNetWorth(building->buildingConfig()->wealth_buff);
  // From this state PropertyModel can complete its own records at the next start, should the game
  // end now.
  The<CityMapModel>().SetBuildingState(id, 1);
  The<PropertyModel>().AddGarage(house);
  ChatEventManager::ConditionToStart(ChatEventManager::HouseBought, id);
  EventEmitter::Emit(ActiveTreeHoleEvent{.eTreeHoldType = ETreeHoldType::BuyHouse, .objectId = house.id});
  BuildingTrade::CountForActivity();
  return true;
}

bool PropertyTrade::BuyCar(const Tables::tCar& car) {
  PropertyModel& model = The<PropertyModel>();
  // Both are asked before the money goes, because PropertyModel::BuyCar silently passes over a
  // missing car or a missing place.
  if (!model.IsCarEnought(car.id) || !model.GarageAvailable()) return false;
  if (!BagController::TryPurchase(EPurchaseWay::BuyCar, BagController::id_SOURCE_CASH,
                                  static_cast<uint32_t>(car.price)))
    return false;
  model.BuyCar(car.id);
  AddNetWorth(car.wealthBuff);
  ChatEventManager::ConditionToStart(ChatEventManager::CarBought, car.id);
  return true;
}

const Tables::tProperty* PropertyTrade::NextHouse() {
  const Tables::tHouse* next = nullptr;
  for (const Tables::tHouse& house : Table<Tables::tHouse>::TableValues()) {
    const BuildingData* const building = The<CityMapModel>().GetBuildingData(house.buildingId);
    if (building && building->buildingState == 0) next = Better(next, house);
  }
  return next ? Table<Tables::tProperty>::FindItemByID(next->buildingId) : nullptr;
}

const Tables::tCar* PropertyTrade::NextCar() {
  // Free places count as 0, so without any car each model with a positive wealthBuff is an
  // improvement.
  int32_t best = 0;
  for (const auto& [house, garage] : The<PropertyData>().garageDict) {
    for (const GarageData& place : garage)
      best = std::max(best, place.Config() ? place.Config()->wealthBuff : 0);
  }
  const bool hasRoom = The<PropertyModel>().GarageAvailable();
  const Tables::tCar* next = nullptr;
  for (const Tables::tCar& car : Table<Tables::tCar>::TableValues()) {
    // With full garages holding cars worth 30 and 50, one worth 50 is left out and one worth 51
    // counts. With room, stock alone decides.
    if ((hasRoom || car.wealthBuff > best) && The<PropertyModel>().IsCarEnought(car.id))
      next = Better(next, car);
  }
  return next;
}

uint32_t PropertyTrade::ShopOf(const Tables::tCar& car) {
  const auto shops = Table<Tables::tCarShop>::TableValues();
  const auto shop = std::ranges::find_if(shops, [&](const Tables::tCarShop& row) {
    return Engine::Contains(row.sellCar, static_cast<int32_t>(car.id));
  });
  return shop == shops.end() ? 0 : shop->id;
}

// Whole division drops the rest: a price of 12345 brings 1234.
uint32_t PropertyTrade::SalePrice(const Tables::tCar& car) { return static_cast<uint32_t>(car.price) / 10; }

// Of two that cost the same, the boss keeps the one that he drives.
PropertyTrade::Parked PropertyTrade::CarToSell() {
  // The empty answer has house 0, which stands for no sale needed.
  if (The<PropertyModel>().GarageAvailable() || !NextCar()) return {};
  Parked cheapest;
  std::pair<int32_t, bool> least;
  for (const auto& [house, garage] : The<PropertyData>().garageDict) {
    for (size_t place = 0; place < garage.size(); ++place) {
      const Tables::tCar* const car = garage[place].Config();
      // Pairs compare by price first, then by inUse, where false is less: of two cars at 500, the
      // one that isn't driven goes.
      const std::pair rank(car ? car->price : 0, garage[place].inUse);
      // House 0 means that none was found yet. Without that test the first car would be measured
      // against the initial pair (0, false) and passed over.
      if (!car || (cheapest.house != 0 && rank >= least)) continue;
      cheapest = {house, static_cast<int32_t>(place)};
      least = rank;
    }
  }
  return cheapest;
}

void PropertyTrade::SellCar(uint32_t house, int32_t place) {
  const std::vector<GarageData>* const garage = The<PropertyData>().garageDict.Find(house);
  if (!garage || static_cast<size_t>(place) >= garage->size()) return;
  // A copy, because PropertyModel::SellCar empties the place while the car is still needed below.
  const GarageData sold = (*garage)[place];
  const Tables::tCar* const car = sold.Config();
  if (!car) return;
  The<PhoneModel>().NofitySorting();
  // Claimed while the net worth still includes this car.
  The<PhoneModel>().ClaimRankReward();
  // Another one of the same model stays where it is.
  if (sold.inUse) CarController::SellCar(sold.carId);
  The<PropertyModel>().SellCar(house, place);
  BagController::AddItem(EAddWay::SellCar, BagController::id_SOURCE_CASH, SalePrice(*car));
  // The net worth is taken off like a payment in that currency, by the amount that BuyCar once
  // added.
  BagController::TryPurchase(EPurchaseWay::BuyCar, BagController::id_SOURCE_NETWORTH,
                             static_cast<uint32_t>(car->wealthBuff));
}

}  // namespace Nuvor::Game
