#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <utility>

#include "building/RoomCategory.h"
#include "building/RoomData.h"
#include "building/RoomModel.h"
#include "engine/base/Ref.h"
#include "engine/base/Vector.h"

namespace Nuvor::Game {

class RoomEntity;

// All that one may ask about a room, and what happens to it. Names of rooms that the building doesn't have
// are no mistake: nothing happens, and the answers are false, 0 or none.
class RoomController {
 public:
  // When the player's rooms are known. All others need it.
  static void Init();

  // --- Kinds of rooms

  static bool IsOffice(const RoomData& room) { return Is(room, RoomCategory::Office); }
  static bool IsPropertyRoom(const RoomData& room) { return Is(room, RoomCategory::PropertyCenter); }
  static bool IsMeetingRoom(const RoomData& room) { return Is(room, RoomCategory::MeetingRoom); }
  static bool IsToilet(const RoomData& room) { return Is(room, RoomCategory::Toilet); }
  static bool IsPowerRoom(const RoomData& room) { return Is(room, RoomCategory::PowerRoom); }
  static bool IsManagerRoom(const RoomData& room) { return Is(room, RoomCategory::ManagerRoom); }
  static bool IsRestRoom(const RoomData& room) { return Is(room, RoomCategory::RestRoom); }
  static bool IsGameRoom(const RoomData& room) { return Is(room, RoomCategory::GameRoom); }
  static bool IsGymRoom(const RoomData& room) { return Is(room, RoomCategory::Gym); }

  // --- State

  static bool IsRoomUnLock(const std::string& roomName);       // built
  static int32_t GetBelongFloor(const std::string& roomName);  // 1 for an unknown room
  static bool IsRoomBroken(const RoomData& room) { return room.BrokenId != 0; }
  static bool IsOfficeWorking(const RoomData& room);
  // Enough desks for a tenant.
  static bool HasAllDeskNeed(const RoomData& room);
  // Anything at all.
  static bool IsFurnished(const RoomData& room);

  // Forgotten when the scene is left.
  static WorkState GetWorkState(const std::string& roomName);
  static void SetWorkState(const std::string& roomName, WorkState state);
  static Fixing GetFixingBrokenState(const std::string& roomName);
  static void SetFixingBroken(const std::string& roomName, Fixing state);
  // Whether staff were sent for.
  static bool IsRequestRoom(const std::string& roomName);
  static void SetRequestProperty(const std::string& roomName, bool isRequested);

  // --- Furniture and staff

  // The place of that number, a new one when the room has none yet. Valid until the next one is added.
  static Furniture& GetFurnitureData(RoomData& room, uint32_t category, uint32_t index);
  // The first place of that number or a higher one; none when the room has no such place yet.
  static const Furniture* GetFurnitureByCategoryAndIndex(const RoomData& room, uint32_t category,
                                                         uint32_t index);
  // Pieces of at least this level.
  static int32_t GetFurnitureNum(const std::string& roomName, uint32_t category, uint32_t lvl);
  static bool HasHireFur(const RoomData& room, uint32_t category, uint32_t lvl);
  static bool HasHireStaff(const RoomData& room, uint32_t kind, uint32_t lvl);
  // Who works at this place.
  static std::shared_ptr<PropertyPersonData> GetPersonDataByFurIndex(const RoomData& room,
                                                                     uint32_t furCategory, uint32_t furIndex);
  // Where the n-th member of staff in the room's list (tPropertystaff_list) works: category and number.
  static std::pair<uint32_t, uint32_t> SeatOfStaff(const Tables::tRoomType& row, size_t staff);
  // Position in the room's list (tFloor_list, and so in the room panel) of the first place of the category
  // that is below this level.
  static std::optional<size_t> FindPlaceBelow(RoomData& room, uint32_t category, uint32_t lvl);
  // The same for a room by its tRoomType id; 0 when there is none.
  static int32_t GetRoomInfoViewFurListItemIndex(uint32_t roomId, uint32_t category, uint32_t lvl);

  // Rows by category and level; none, with an error in the log, when there is no such level.
  static const Tables::tFurniture* GetFurConfigByCateAndLvl(uint32_t category, uint32_t lvl);
  static const Tables::tPropertyStaff* GetStaffConfigByCateAndLvl(uint32_t kind, uint32_t lvl);
  // Of what stands there; none where nothing does. A level of other tables, as after an update that is gone
  // again, counts as the highest one below it.
  static const Tables::tFurniture* RowOf(const Furniture& place);

  // What the furniture of a room adds to each visit.
  struct PlaceFurBuff {
    int32_t pleasure = 0, addexp = 0;
    float time = 0;  // seconds
  };
  static PlaceFurBuff GetRoomFurBuff(const RoomData& room);
  // Seconds that the property centre's furniture adds to each repair.
  static float GetPropertyRoomTimeReduce();

  // --- What happens to rooms

  // Progress towards the room's next star; one star at most for each call, flying from this point of the
  // screen.
  static void SetRoomExp(const std::string& roomName, int32_t value, Engine::Vector2 viewPos);
  // The room was paid and goes up, until its time is over or bought off.
  static void NotifyBuildRoom_Start(const std::string& roomName);
  static void NotifyBuildRoom_End(const std::string& roomName);
  // The player is led there, and sees what a tap on the room opens.
  static void JumpTo(const std::string& roomName);

  // --- Rooms in the scene

  static void AddRoomEntity(const std::string& roomName, std::unique_ptr<RoomEntity> entity);
  static RoomEntity* GetRoomEntity(const std::string& roomName);  // none before the scene stands
  static void ReleaseRoomEntity();
  static void OnUpdate();  // every frame
  // The scene is left.
  static void OnRelease();

 private:
  static bool Is(const RoomData& room, RoomCategory category) {
    return room.RoomConfig && room.RoomConfig->room_category == category;
  }

  static inline Engine::Ref<RoomModel> roomModel;
};

}  // namespace Nuvor::Game
