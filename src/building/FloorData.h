#pragma once

#include "building/RoomData.h"
#include "core/save/DataTableBase.h"

namespace Nuvor::Game {

enum class EBuildId : uint32_t { S1 = 101201, S2, S3, S4, S5 };

// The company's building with all its rooms. Each operation saves.
struct FloorData : SaveTable<FloorData> {
  static constexpr std::string_view name = "FloorData";

  uint32_t BuildingId = 0;  // tRoomList id; 0 before the first start
  Engine::OrderedMap<std::string, RoomData>
      DicRoomData;                       // by name, of all buildings so far: see FloorModel::Rooms
  std::vector<uint32_t> listUnlockRoom;  // tRoomType ids of rooms built, the first one first
  Engine::DateTime OfflineTime;          // when the player was last seen, by the calendar
  int64_t LastSeen = 0;          // the same in seconds since 1970, which no zone changes; 0 in old saves
  Engine::TimeSpan OfflineSpan;  // absence that is not paid yet
  // Managers by day and by night: tShopEmployee id (0: none), and 1 once the new one has walked in.
  Engine::Vector2 HireOnlineManager{0, 0}, HireOfflineManager{0, 0};
  bool IsGuideBuyManager = false;  // the first desk of a night manager was introduced
  static constexpr const char* defaultName = "Domvale";
  std::string BuildingName = defaultName;
  bool IsNamed = false;        // by the player, who may like the default
  bool IsHadGuideFix = false;  // the first breakdown has happened

  void LimitTimes(TimeLimit& limit) override;
  void SetBuildingId(uint32_t id);
  bool HasOwnName() const { return IsNamed || (!BuildingName.empty() && BuildingName != defaultName); }
  void SetNamed();
  void SetBuildingName(std::string buildingName);
  void SetOfflineTime(Engine::DateTime time);
  double SecondsAway() const;  // since the player was last seen; 0 when he never was
  void SetOfflineSpan(Engine::TimeSpan span);
  void SetOnlineManager(int32_t id, int32_t newHire);
  void SetOfflineManager(int32_t id, int32_t newHire);
  void SetGuideBuyManager();
  void SetGuideFix();

  void CompanySettle(RoomData& room, uint32_t companyId);
  void CompanyQuit(RoomData& room) { CompanySettle(room, 0); }
  void ChangeRoomState(RoomData& room, RoomState state, int64_t buildTime);
  void AddUnlockRoom(uint32_t roomId);
  void AddRoomExp(RoomData& room, int32_t value, bool isUpLvl);
  void FurLvlUp(Furniture& furniture, uint32_t lvl);  // so many levels more
  void PropertyPersonNew(RoomData& room, uint32_t propertyCategory, uint32_t furCategory, uint32_t furIndex);
  void PropertyPersonLvlUp(PropertyPersonData& person);
  // The breakdown is over, and can't come back before `cdTime`.
  void FixBrokenRoomComplete(RoomData& room, int64_t cdTime);

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"BuildingId", 1, &FloorData::BuildingId}, Field{"DicRoomData", 2, &FloorData::DicRoomData},
        Field{"listUnlockRoom", 3, &FloorData::listUnlockRoom},
        Field{"OfflineTime", 4, &FloorData::OfflineTime}, Field{"OfflineSpan", 5, &FloorData::OfflineSpan},
        Field{"HireOnlineManager", 6, &FloorData::HireOnlineManager},
        Field{"HireOfflineManager", 7, &FloorData::HireOfflineManager},
        Field{"IsGuideBuyManager", 8, &FloorData::IsGuideBuyManager},
        Field{"BuildingName", 9, &FloorData::BuildingName},
        Field{"IsHadGuideFix", 10, &FloorData::IsHadGuideFix}, Field{"IsNamed", 11, &FloorData::IsNamed},
        Field{"LastSeen", 12, &FloorData::LastSeen});
  }
};

}  // namespace Nuvor::Game
