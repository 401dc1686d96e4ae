#pragma once

#include "core/save/DataTableBase.h"
#include "core/tables/CityTables.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// A building of the town.
struct BuildingData {
  uint32_t buildingId = 0;    // tProperty id
  uint32_t buildingType = 0;  // a PropertyType
  int32_t buildingState = 0;  // 1: the player's
  int32_t buildingLv = -1;    // of a great project, 0 before it is built; -1 for all others
  uint32_t cash = 0;          // that a great project has earned and the player hasn't fetched

  // None when the tables don't know the building any more.
  const Tables::tProperty* buildingConfig() const;
  bool IsA(PropertyType type) const { return buildingType == static_cast<uint32_t>(type); }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"buildingId", 1, &BuildingData::buildingId},
                             Field{"buildingType", 2, &BuildingData::buildingType},
                             Field{"buildingState", 3, &BuildingData::buildingState},
                             Field{"buildingLv", 4, &BuildingData::buildingLv},
                             Field{"cash", 5, &BuildingData::cash});
  }
};

struct CityMapData : SaveTable<CityMapData> {
  static constexpr std::string_view name = "CityMapData";

  uint32_t areaIndex = 0;  // the last region that is open, by its place in tRegion
  float offlineTime = 0;   // when the player was last seen, see CityMapModel::GetOfflineTime
  Engine::OrderedMap<uint32_t, BuildingData> dicBuildingData;

  void SetAreaIndex(uint32_t index) { Write(areaIndex, index); }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"areaIndex", 1, &CityMapData::areaIndex},
                             Field{"offlineTime", 2, &CityMapData::offlineTime},
                             Field{"dicBuildingData", 3, &CityMapData::dicBuildingData});
  }
};

}  // namespace Nuvor::Game
