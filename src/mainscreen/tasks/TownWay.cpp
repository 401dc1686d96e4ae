#include "mainscreen/tasks/TownWay.h"

#include "building/FloorData.h"
#include "core/GamePlayer.h"
#include "core/tables/BuildingTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/ReturnButton.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"

namespace Nuvor::Game {

static const TextId notOpenText{1645};

void TownWay::To(uint32_t building) {
  if (!ControllerManager::IsRegistered(SystemEntry::CityMap)) return Tips::ShowTips(notOpenText);
  if (!ControllerManager::SystemIsOpened(SystemEntry::CityMap))
    ReturnButton::LeaveFor(SystemEntry::CityMap, building);
}

bool TownWay::ToNextHouse() {
  for (const Tables::tRoomList& house : Table<Tables::tRoomList>::TableValues()) {
    if (house.id <= The<FloorData>().BuildingId) continue;
    const BuildingData* const building = The<CityMapModel>().GetBuildingData(house.id);
    if (!building || BuildingTrade::LackFor(*building) != BuildingTrade::Lack::Nothing) return false;
    To(house.id);
    return true;
  }
  return false;
}

}  // namespace Nuvor::Game
