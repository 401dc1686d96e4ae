/*
 * Looks for a building that the player can buy or improve, and leads to it on the city map. ToSale
 * compares the prices in the property table, while ToNextHouse takes the house that follows the
 * current one. Both leave out what BuildingTrade finds a lack for, and both end in To, which gives
 * no trip while the town is closed.
 */
#include "mainscreen/tasks/TownWay.h"

#include <algorithm>
#include <optional>

#include "building/FloorData.h"
#include "core/GamePlayer.h"
#include "core/tables/BuildingTables.h"
#include "core/tables/Table.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/HostModel.h"
#include "mainscreen/ReturnButton.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"

namespace Nuvor::Game {
namespace {

// Of a home, an office house, or the next level of a great project. None for what is the player's, or asks
// for more than money.
std::optional<int64_t> PriceNow(const BuildingData& building) {
  if (BuildingTrade::LackFor(building) != BuildingTrade::Lack::Nothing) return {};
  if (!building.IsA(PropertyType::House)) return BuildingTrade::Price(building);
  const auto homes = Table<Tables::tHouse>::TableValues();
  // The price of a home stands in tHouse, found by its buildingId; other buildings ask
  // BuildingTrade.
  const auto home = std::ranges::find(homes, building.buildingId, &Tables::tHouse::buildingId);
  if (home == homes.end() || building.buildingState != 0) return {};
  return home->price;
}

}  // namespace

Trip TownWay::To(uint32_t building) {
  if (!ControllerManager::IsRegistered(SystemEntry::CityMap) || !HostModel::IsTownOpen()) return {};
  return [building] {
    // Asked when the trip runs, not when it is made: with the map already open, nothing happens.
    if (!ControllerManager::SystemIsOpened(SystemEntry::CityMap))
      ReturnButton::LeaveFor(SystemEntry::CityMap, building);
  };
}

Trip TownWay::ToSale() {
  uint32_t cheapest = 0;
  int64_t least = 0;
  for (const Tables::tProperty& row : Table<Tables::tProperty>::TableValues()) {
    const BuildingData* const building = The<CityMapModel>().GetBuildingData(row.id);
    const std::optional<int64_t> price = building ? PriceNow(*building) : std::nullopt;
    // 0 in `cheapest` means that none is found yet, so the first price always counts. Of 500, 200
    // and 200 the second wins.
    if (!price || (cheapest != 0 && *price >= least)) continue;
    cheapest = row.id;
    least = *price;
  }
  return cheapest != 0 ? To(cheapest) : Trip();
}

const Tables::tProperty* TownWay::NextHouse() {
  const auto houses = Table<Tables::tRoomList>::TableValues();
  // Takes the first row with a higher id, so the rows must stand in rising order: with 3, 5 and 8,
  // house 5 is followed by 8.
  const auto next = std::ranges::find_if(
      houses, [](const Tables::tRoomList& house) { return house.id > The<FloorData>().BuildingId; });
  return next == houses.end() ? nullptr : Table<Tables::tProperty>::FindItemByID(next->id);
}

Trip TownWay::ToNextHouse() {
  const Tables::tProperty* const house = NextHouse();
  const BuildingData* const building = house ? The<CityMapModel>().GetBuildingData(house->id) : nullptr;
  if (!building || BuildingTrade::LackFor(*building) != BuildingTrade::Lack::Nothing) return {};
  return To(house->id);
}

}  // namespace Nuvor::Game
