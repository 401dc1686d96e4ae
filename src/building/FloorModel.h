#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "building/Breakdowns.h"
#include "building/FloorData.h"
#include "building/HousePower.h"
#include "core/Model.h"

namespace Nuvor::Game {

// Where the room panel shows the goal of a task: a room, and a position in its list.
struct TaskJump {
  int32_t roomid = 0, furindex = 0;
  uint32_t furLvl = 0;
};

class RoomModel;

// The building that the company is in: its rooms and its rent, its power and its breakdowns.
class FloorModel : public Model, public HousePower, public Breakdowns {
 public:
  using Model::Model;

  // Takes over all rooms as the tables of the present building want them. At every start of its scene;
  // everything else needs it.
  void InitRoomData();
  // The rooms of this building, in its order.
  const std::vector<RoomData*>& Rooms() const { return rooms; }

  bool IsBuildingByIndex(EBuildId id) const;
  void SetBuildingName(const std::string& buildingName);
  void UpdateOfflineTime();  // the player is here

  static inline int32_t FloorNum = 1, FloorTotal = 1;  // floor shown, from 1
  void SetFloorNum(int32_t directFloorNum);            // the nearest one that there is
  void SetFloorNum(bool isUp);

  std::string CurSelectRoomName;  // tapped last
  // Employees away from their desks, and how many may be.
  int32_t BehaviorCount = 0, BehaviorCountTotalCount = 90;

  // Furniture categories
  static inline uint32_t _officeDeskId = 0, _bossDeskId = 0, _secretaryDeskId = 0, _onlineManagerDeskId = 0,
                         _offlineManagerDeskId = 0;
  enum FurnitureType { type_FUR_PERSON = 1, type_FUR_CONDITION, type_FUR_PROPERTY, type_FUR_SHOP_PERSON };

  // --- Rent for one period. What is shown and what is paid both come from here.

  static constexpr int32_t rentPeriod = 30;  // seconds of play from one payment to the next
  int32_t GetTotalRent() const;
  int64_t GetHourlyRent() const { return int64_t{GetTotalRent()} * (3600 / rentPeriod); }
  // What a room adds to it. The record may be a copy with other furniture or another tenant: so players learn
  // beforehand what a tap will bring.
  int32_t RentOf(const RoomData& room) const;
  int32_t RentOf(const RoomData& room, int32_t tenantLevel) const;
  int32_t TenantsShareOf(const RoomData& room) const;  // of RentOf; the rest comes from furniture

  // Its parts, before the bonuses of GetCashImprove.
  float BuildingRent() const;
  float GetCompanyRent(const std::string& roomName);
  int32_t GetFurRent(const std::string& roomName) const;
  // A fraction: 0.1 adds a tenth.
  float GetCashImprove() const;
  // Points of mood that helpers and pets give to every employee. Nobody falls lower.
  static float GetMoodImprove();
  // What the present building makes of each rent. All of them are alike so far.
  static constexpr float GetSceneEnhance() { return 1; }

  // Whether the room has what its tenant wants; looks again when asked to refresh.
  bool IsRoomSatisfy(const RoomData& room, bool isRefresh);
  // The first piece of furniture that the tenant wants and the room lacks; null when it has all.
  static const Tables::tFurniture* MissingWish(const RoomData& room);
  // One piece of this level is enough; of desks, all must have it.
  static bool CheckFurEnough(const RoomData& room, const Tables::tFurniture& targetFur);
  // Company experience that the furniture gives in a meeting.
  int32_t GetFurAddExp(const std::string& roomName) const;
  int32_t GMContractFull();  // every contract ends now, for the developer panel; so many

  // --- Where tasks lead: 0 for what can't be found.

  uint32_t GetRoomIdByFurId(uint32_t furId, uint32_t lv);
  uint32_t FindFurInRoom(uint32_t roomid, int32_t count, uint32_t furId);
  TaskJump FindStaffInRoom(uint32_t roomid, uint32_t staffId, uint32_t lv);
  uint32_t GetRoomIdByStaff(int32_t count);

 private:
  RoomModel& RoomsByName() const;
  int32_t WithBonuses(float rent) const;
  void TakeOver(const Tables::tRoomType& row);
  void AddStaffOfManagerRoom(RoomData& room);
  void InitRoomProgress(RoomData& room);

  std::vector<RoomData*> rooms;
};

}  // namespace Nuvor::Game
