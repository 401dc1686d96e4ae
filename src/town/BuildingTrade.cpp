/*
 * Prices what the player can buy in the town, finds what is lacking beside the money, and carries
 * out purchases and company moves. A purchase runs through the price and lack checks first, then
 * the payment, and only then touches the town. Nothing is kept here: ownership and levels are in
 * the town model, the company's address in the floor data. Purchases and moves both announce
 * themselves by events and end with a save.
 */
#include "town/BuildingTrade.h"

#include <algorithm>
#include <utility>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/events/CityEvents.h"
#include "core/events/GuideEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/StoryEvents.h"
#include "core/tables/BuildingTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "phone/ChatEventManager.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/GreatBuildingController.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

namespace {

const ActivityId boughtInTown{1005};

// Counted from 0: what the player buys next.
size_t NextLevel(const BuildingData& building) {
  // The number of levels already bought is also the index of the next price. A negative level
  // counts as none.
  if (building.IsA(PropertyType::GreatProject)) return static_cast<size_t>(std::max(building.buildingLv, 0));
  return building.buildingState != 0 ? 1 : 0;
}

}  // namespace

// Except for houses and car shops the building needs its table row, which Buy makes sure of before
// it asks.
std::optional<uint32_t> BuildingTrade::Price(const BuildingData& building) {
  if (building.IsA(PropertyType::House) || building.IsA(PropertyType::CarShop)) return std::nullopt;
  const std::vector<int32_t>& prices = building.buildingConfig()->unlock_require;
  const size_t levels = building.IsA(PropertyType::GreatProject) ? prices.size() : 1;
  const size_t next = NextLevel(building);
  // A project with three prices has nothing left at level 3, nor has an ordinary building once
  // owned, as its index 1 reaches its single level. An empty price list ends here too.
  if (next >= std::min(levels, prices.size())) return std::nullopt;
  // A negative price becomes 0, as the cast would turn it into a huge one.
  return static_cast<uint32_t>(std::max(prices[next], 0));
}

BuildingTrade::Lack BuildingTrade::LackFor(const BuildingData& building) {
  const Tables::tProperty& row = *building.buildingConfig();
  if (std::cmp_less(BagController::GetStarNum(), row.starNeed)) return Lack::Stars;
  // Only the first entry of the request counts, whatever level comes next.
  const bool asksWorth = building.IsA(PropertyType::GreatProject) && !row.wealth_request.empty();
  const bool isPoor = asksWorth && std::cmp_less(BagController::GetNetWorth(), row.wealth_request[0]);
  return isPoor ? Lack::NetWorth : Lack::Nothing;
}

// Levels count from 1 here and are held within the list: of {10, 20, 30}, level 0 gives 10, level
// 2 gives 20 and level 4 gives 30.
static int32_t GainAt(const BuildingData& building, size_t level) {
  const std::vector<int32_t>& levels = building.buildingConfig()->power_improve;
  return levels.empty() ? 0 : levels[std::clamp<size_t>(level, 1, levels.size()) - 1];
}

int32_t BuildingTrade::Gain(const BuildingData& building) { return GainAt(building, NextLevel(building)); }
int32_t BuildingTrade::NextGain(const BuildingData& building) {
  return GainAt(building, NextLevel(building) + 1);
}

bool BuildingTrade::Buy(uint32_t buildingId) {
  CityMapModel& town = The<CityMapModel>();
  const BuildingData* const building = town.GetBuildingData(buildingId);
  const bool isKnown = building && building->buildingConfig();
  const std::optional<uint32_t> price = isKnown ? Price(*building) : std::nullopt;
  if (!price || LackFor(*building) != Lack::Nothing) return false;
  const bool isNew = building->buildingState == 0;
  const EPurchaseWay way = isNew ? EPurchaseWay::Property : EPurchaseWay::NewRoom;
  // The last step that can refuse; until here nothing has been changed.
  if (!BagController::TryPurchase(way, BagController::id_SOURCE_CASH, *price)) return false;

  if (isNew) {
    town.SetBuildingState(buildingId, 1);
    The<PropertyModel>().AddBought(buildingId);
  }
  if (building->IsA(PropertyType::GreatProject)) {
    // Taken before the level rises, so that only the difference is added: 40 before and 55 after
    // add 15.
    const int32_t power = GreatBuildingController::GetBuildingPower();
    town.SetBuildingLv(buildingId, building->buildingLv + 1);
    GreatBuildingController::CashEarnTimer();
    if (const int32_t gained = GreatBuildingController::GetBuildingPower() - power; gained > 0)
      The<FloorModel>().AddTotalPower(gained);
    if (GreatBuildingController::Gives(*building, GreatBuildingController::Bonus::Mood))
      EventEmitter::Emit(BuyMoodBuildEvent());
  }
  CountForActivity();
  The<CityMapData>().SaveData(true);
  return true;
}

bool BuildingTrade::MoveTo(uint32_t buildingId) {
  FloorData& company = The<FloorData>();
  if (!Table<Tables::tRoomList>::ContainsID(buildingId) || buildingId == company.BuildingId) return false;
  // Sent while the company still has its old building id; the move event below follows the change.
  EventEmitter::Emit(
      ActiveTreeHoleEvent{.eTreeHoldType = ETreeHoldType::NewBuilding, .objectId = buildingId});
  company.SetBuildingId(buildingId);
  EventEmitter::Emit(MoveBuildingEvent{.buildingId = buildingId});
  ChatEventManager::ConditionToStart(ChatEventManager::BuildingEntered, buildingId);
  company.SaveData(true);
  return true;
}

void BuildingTrade::CountForActivity() { EventEmitter::Emit(ActivityChangeEvent{.id = boughtInTown}); }

}  // namespace Nuvor::Game
