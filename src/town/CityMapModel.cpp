/*
 * Keeps the saved state of the town's buildings in step with the property table, and changes it by
 * building id. The constructor adds an entry for each table row that the save lacks. After that
 * the setters look a building up, do nothing when it isn't found, and save once they have changed
 * it. Progress is worked out anew at each call from stars, open regions and tills, so it can't
 * fall out of step with them.
 */
#include "town/CityMapModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/ToInt.h"
#include "town/CityMapData.h"
#include "town/GreatBuildingController.h"

namespace Nuvor::Game {
namespace {

using Engine::DateTime;
using Tables::tProperty;

// Saved times count from here, so another date would shift those already saved. As a float, a
// count between 2^29 and 2^30 seconds (2017 to 2034) moves in steps of 64, hence up to 32 seconds
// of error.
DateTime Origin() { return DateTime::FromParts({.year = 2000, .month = 1, .day = 1}); }

}  // namespace

CityMapModel::CityMapModel(GamePlayer& player) : Model(player) { InitBuildingData(); }

CityMapData& CityMapModel::Data() const { return *player.PlayerData->CityMapData; }

// The first office costs nothing and is the player's from the start.
void CityMapModel::InitBuildingData() {
  CityMapData& data = Data();
  for (const tProperty& row : Table<tProperty>::TableValues()) {
    // A building that is already saved keeps its state, level and cash, whatever its row says now.
    if (data.dicBuildingData.Contains(row.id)) continue;
    BuildingData building{.buildingId = row.id, .buildingType = static_cast<uint32_t>(row.type)};
    // An empty list doesn't count as free; the first entry must be there and be 0.
    const bool isFree = !row.unlock_require.empty() && row.unlock_require[0] == 0;
    if (building.IsA(PropertyType::Office) && isFree) building.buildingState = 1;
    if (building.IsA(PropertyType::GreatProject)) building.buildingLv = 0;
    data.dicBuildingData.Set(row.id, building);
    data.SaveData();
  }
}

BuildingData* CityMapModel::GetBuildingData(uint32_t buildingId) const {
  return Data().dicBuildingData.Find(buildingId);
}

void CityMapModel::SetBuildingState(uint32_t buildingId, int32_t state) {
  BuildingData* const building = GetBuildingData(buildingId);
  if (!building) return;
  building->buildingState = state;
  Data().SaveData();
}

void CityMapModel::SetBuildingLv(uint32_t buildingId, int32_t lv) {
  BuildingData* const building = GetBuildingData(buildingId);
  if (!building) return;
  building->buildingLv = lv;
  Data().SaveData();
}

// --- Cash

void CityMapModel::AddBuildingCash(uint32_t buildingId, uint32_t cash, uint32_t maxCash) {
  BuildingData* const building = GetBuildingData(buildingId);
  if (!building) return;
  // Added in 64 bits, as 4294967290 + 10 would wrap to 4 in 32 bits and slip under the cap. A till
  // that already holds more than the cap is cut down to it.
  building->cash = static_cast<uint32_t>(std::min<uint64_t>(uint64_t{building->cash} + cash, maxCash));
  Data().SaveData();
}

void CityMapModel::ResetBuildingCash(uint32_t buildingId) {
  BuildingData* const building = GetBuildingData(buildingId);
  if (!building) return;
  building->cash = 0;
  Data().SaveData();
}

bool CityMapModel::CanEarnCash() const {
  return std::ranges::any_of(Data().dicBuildingData, [](const auto& entry) {
    return GreatBuildingController::Gives(entry.second, GreatBuildingController::Bonus::Cash);
  });
}

// --- Progress

int32_t CityMapModel::CheckMapProgress() const {
  const auto regions = Table<Tables::tRegion>::TableValues();
  // areaIndex is the last open region, so the one after it is in question. Past the end of the
  // table the answer is 0.
  const size_t next = size_t{Data().areaIndex} + 1;
  return next < regions.size() && std::cmp_greater_equal(BagController::GetStarNum(), regions[next].starNeed);
}

int32_t CityMapModel::CountWaiting() const {
  return CheckMapProgress() + GreatBuildingController::FullTills();
}

DateTime CityMapModel::GetOfflineTime() const {
  return Origin() + Engine::TimeSpan::FromSeconds(Data().offlineTime);
}

void CityMapModel::SetOfflineTime(DateTime time) {
  Data().offlineTime = static_cast<float>((time - Origin()).Seconds());
  Data().SaveData();
}

template std::unique_ptr<Model> Features::NewModel<CityMapModel>(GamePlayer&);

}  // namespace Nuvor::Game
