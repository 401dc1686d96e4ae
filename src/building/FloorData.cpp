/*
 * Changes the saved state of the building: its id and name, managers, rooms, furniture and staff.
 * Setters go through Write, and methods that extend a list call SaveData after it; where several
 * fields change, the plain assignments come before the closing Write. Next to them, SecondsAway
 * works out how long the player was gone, and LimitTimes hands over the stored times with their
 * waits.
 */
#include "building/FloorData.h"

#include <algorithm>

#include "core/save/KeepTable.h"
#include "core/save/TimeLimit.h"
#include "core/tables/Table.h"
#include "foundation/ext/DateTimeExtensions.h"

namespace Nuvor::Game {

// Pairs a room's BuildTime with its unlock_times, if it has a RoomConfig, and the rest after an
// emergency with its cool_time. An emergency that the table doesn't know gets 0.
void FloorData::LimitTimes(TimeLimit& limit) {
  for (auto& [name, room] : DicRoomData) {
    if (room.RoomConfig) {
      limit.Future(room.BuildTime, [&room = room] { return int64_t{room.RoomConfig->unlock_times}; });
    }
    for (auto& [emergency, rested] : room.BrokenCDTimer) {
      limit.Future(rested, [emergency = emergency] {
        const auto* const row = Table<Tables::tEmergency>::FindItemByID(emergency);
        return row ? int64_t{row->cool_time} : 0;
      });
    }
  }
}

double FloorData::SecondsAway() const {
  if (OfflineTime == Engine::DateTime()) return 0;
  // LastSeen counts when there is one; otherwise OfflineTime, a local time, is turned into
  // milliseconds and then into seconds.
  const int64_t last = LastSeen != 0 ? LastSeen : Engine::Clock::FromLocal(OfflineTime.Parts()) / 1000;
  // A clock set back gives 0 instead of a negative absence: with last at 1000, now 940 gives 0 and
  // now 1090 gives 90.
  return static_cast<double>(std::max<int64_t>(Framework::DateTimeExtensions::NowSeconds() - last, 0));
}

void FloorData::SetBuildingId(uint32_t id) { Write(BuildingId, id); }
void FloorData::SetBuildingName(std::string buildingName) { Write(BuildingName, std::move(buildingName)); }
void FloorData::SetNamed() { Write(IsNamed, true); }
void FloorData::SetOfflineTime(Engine::DateTime time) { Write(OfflineTime, time); }
void FloorData::SetOfflineSpan(Engine::TimeSpan span) { Write(OfflineSpan, span); }
void FloorData::SetOnlineManager(int32_t id, int32_t newHire) {
  // x is the id and y is newHire; DeskPeople reads x.
  Write(HireOnlineManager, Engine::Vector2(id, newHire));
}
void FloorData::SetOfflineManager(int32_t id, int32_t newHire) {
  Write(HireOfflineManager, Engine::Vector2(id, newHire));
}
void FloorData::SetGuideBuyManager() { Write(IsGuideBuyManager, true); }
void FloorData::SetGuideFix() { Write(IsHadGuideFix, true); }

void FloorData::CompanySettle(RoomData& room, uint32_t companyId) { Write(room.CompanyId, companyId); }

void FloorData::ChangeRoomState(RoomData& room, RoomState state, int64_t buildTime) {
  room.RoomState = state;
  Write(room.BuildTime, buildTime);
}

void FloorData::AddUnlockRoom(uint32_t roomId) {
  listUnlockRoom.push_back(roomId);
  SaveData();
}

void FloorData::AddRoomExp(RoomData& room, int32_t value, bool isUpLvl) {
  room.RoomExp += value;
  // isUpLvl counts as 1 or 0: level 3 becomes 4 or stays 3.
  Write(room.RoomLvl, room.RoomLvl + isUpLvl);
}

// lvl is the increase, not the new level: 2 raised by 1 gives 3.
void FloorData::FurLvlUp(Furniture& furniture, uint32_t lvl) { Write(furniture.Lvl, furniture.Lvl + lvl); }

void FloorData::PropertyPersonNew(RoomData& room, uint32_t propertyCategory, uint32_t furCategory,
                                  uint32_t furIndex) {
  room.ListPropertyPersonData.push_back(
      std::make_shared<PropertyPersonData>(PropertyPersonData{propertyCategory, 1, furCategory, furIndex}));
  SaveData();
}

void FloorData::PropertyPersonLvlUp(PropertyPersonData& person) { Write(person.Lvl, person.Lvl + 1); }

void FloorData::FixBrokenRoomComplete(RoomData& room, int64_t cdTime) {
  // Needs the old BrokenId as its key, so it comes before the id is cleared.
  room.BrokenCDTimer.Set(room.BrokenId, cdTime);
  room.BrokenId = 0;
  Write(room.UseCount, 0);
}

template SavedTable SavedTable::Of<FloorData>(int);

}  // namespace Nuvor::Game
