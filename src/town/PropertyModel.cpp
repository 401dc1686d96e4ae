/*
 * Keeps the saved record of houses, shop stock and garages, and changes it in small steps that
 * save at once. Cars go from carDatas into the first free place of garageDict, and parking one
 * makes it the boss's car through Drive. bossCar repeats the id of the place marked inUse, so
 * parking, driving and selling update both. The constructor first completes the records of houses
 * that the city map already counts as bought.
 */
#include "town/PropertyModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/Table.h"
#include "core/wallet/NetWorth.h"
#include "engine/base/Contains.h"
#include "town/CityMapData.h"
#include "town/GreatBuildingController.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {

PropertyModel::PropertyModel(GamePlayer& player) : Model(player) { AddBoughtHouses(); }

PropertyData& PropertyModel::Data() const { return *player.PlayerData->PropertyData; }

int64_t NetWorth::OfHousesAndCars() {
  return int64_t{GreatBuildingController::GetAllHouseNetWorth()} +
         GreatBuildingController::GetAllCarNetWorth();
}

// The game may have ended while the player was still being congratulated.
void PropertyModel::AddBoughtHouses() {
  for (const Tables::tHouse& house : Table<Tables::tHouse>::TableValues()) {
    const BuildingData* const building =
        player.PlayerData->CityMapData->dicBuildingData.Find(house.buildingId);
    // State 1 is what PropertyTrade::BuyHouse sets. AddBought and AddGarage skip what is already
    // recorded, so running this at each start is harmless.
    if (!building || building->buildingState != 1) continue;
    AddBought(house.buildingId);
    AddGarage(house);
  }
}

// --- Houses

bool PropertyModel::GetFirstTime(uint32_t houseId) const {
  // The presence of the key decides, not its value, which is stored as false.
  return !Data().propertyfirstTime.Contains(houseId);
}

void PropertyModel::AddFirstTime(uint32_t houseId) {
  Data().propertyfirstTime.Set(houseId, false);
  Data().SaveData();
}

void PropertyModel::AddBought(uint32_t id) {
  if (IsBoughtBuilding(id)) return;
  Data().boughtList.push_back(id);
  Data().SaveData();
}

bool PropertyModel::IsBoughtBuilding(uint32_t id) const { return Engine::Contains(Data().boughtList, id); }

void PropertyModel::AddGarage(const Tables::tHouse& houseConfig) {
  if (houseConfig.garage.empty() || Data().garageDict.Contains(houseConfig.buildingId)) return;
  // The new places have carId 0 and are thus free. Parked cars are kept because a house with an
  // entry has returned above.
  Data().garageDict[houseConfig.buildingId].resize(houseConfig.garage.size());
  Data().SaveData();
}

// --- Cars

void PropertyModel::InitCars() {
  for (const Tables::tCar& car : Table<Tables::tCar>::TableValues()) {
    // A known model keeps its stock, even at 0; otherwise sold cars would come back at the next
    // start.
    if (!Data().carDatas.Contains(car.id)) Data().carDatas.Set(car.id, {.id = car.id, .num = car.num});
  }
  Data().SaveData();
}

bool PropertyModel::IsCarEnought(uint32_t carId) const {
  const CarData* const car = Data().carDatas.Find(carId);
  return car && car->num > 0;
}

void PropertyModel::ReduceCar(uint32_t carId) {
  if (!IsCarEnought(carId)) return;
  // IsCarEnought has proved that the entry exists and num is at least 1, so the count can't drop
  // below 0.
  --Data().carDatas.Find(carId)->num;
  Data().SaveData();
}

GarageData* PropertyModel::FindPlace(uint32_t houseId, int32_t garageIndex) const {
  std::vector<GarageData>* const garage = Data().garageDict.Find(houseId);
  // A negative index becomes a huge one in the cast and fails the size test: -1 finds no place.
  const auto place = static_cast<size_t>(garageIndex);
  return garage && place < garage->size() ? &(*garage)[place] : nullptr;
}

static GarageData* FindFreePlace(PropertyData& data) {
  for (auto& [house, garage] : data.garageDict) {
    // Free means carId 0. The pointer leads into the saved data itself, so what the caller writes
    // there is what gets saved.
    const auto free = std::ranges::find(garage, 0u, &GarageData::carId);
    if (free != garage.end()) return &*free;
  }
  return nullptr;
}

bool PropertyModel::GarageAvailable() const { return FindFreePlace(Data()); }

void PropertyModel::CarParked(uint32_t carId) {
  GarageData* const place = FindFreePlace(Data());
  if (!place) return;
  place->carId = carId;
  Drive(*place);
}

void PropertyModel::DriveCar(uint32_t houseId, int32_t garageIndex) {
  if (GarageData* const place = FindPlace(houseId, garageIndex)) Drive(*place);
}

void PropertyModel::Drive(GarageData& place) {
  for (auto& [house, garage] : Data().garageDict) {
    // Places are compared by address, not by carId, so of two equal cars just one is marked. The
    // same pass clears the mark of the car driven before.
    for (GarageData& other : garage) other.inUse = &other == &place;
  }
  SetBossCar(place.carId);
}

void PropertyModel::SellCar(uint32_t houseId, int32_t garageIndex) {
  GarageData* const place = FindPlace(houseId, garageIndex);
  if (!place) return;
  // Must come before the place is emptied, which also resets inUse. Selling a car that isn't
  // driven leaves bossCar alone.
  if (place->inUse) Data().bossCar = 0;
  *place = {};
  Data().SaveData();
}

void PropertyModel::SetBossCar(uint32_t carId) {
  Data().bossCar = carId;
  Data().SaveData();
}

template std::unique_ptr<Model> Features::NewModel<PropertyModel>(GamePlayer&);

}  // namespace Nuvor::Game
