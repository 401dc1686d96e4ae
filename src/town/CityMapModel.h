#pragma once

#include <cstdint>

#include "core/Model.h"
#include "engine/base/DateTime.h"

namespace Nuvor::Game {

struct BuildingData;
struct CityMapData;

// The buildings of the town, and which of them are the player's. Each operation saves; buildings that the
// tables don't know are passed over.
class CityMapModel : public Model {
 public:
  // Takes in buildings that are new in the tables.
  explicit CityMapModel(GamePlayer& player);

  // None for an unknown one.
  BuildingData* GetBuildingData(uint32_t buildingId) const;
  void SetBuildingState(uint32_t buildingId, int32_t state);
  void SetBuildingLv(uint32_t buildingId, int32_t lv);

  // Cash that great projects have earned and the player hasn't fetched. A building holds `maxCash` at most.
  void AddBuildingCash(uint32_t buildingId, uint32_t cash, uint32_t maxCash);
  void ResetBuildingCash(uint32_t buildingId);
  bool CanEarnCash() const;  // one that earns any stands

  // 1 when the player has the stars for the next region.
  int32_t CheckMapProgress() const;
  // What is worth a visit: a region that can be opened, and great projects that earn nothing more until they
  // are emptied.
  int32_t CountWaiting() const;

  // When the player was last seen, to about half a minute.
  Engine::DateTime GetOfflineTime() const;
  void SetOfflineTime(Engine::DateTime time);

 private:
  CityMapData& Data() const;
  void InitBuildingData();
};

}  // namespace Nuvor::Game
