#pragma once

#include "core/tables/BuildingTables.h"

namespace Nuvor::Game {

// What a room is for, as `tRoomType.room_category` tells.
enum class RoomCategory : int32_t {
  Office = 1,
  PropertyCenter,
  MeetingRoom,
  Toilet,
  PowerRoom,
  ManagerRoom,
  RestRoom = 8,
  GameRoom,
  Gym
};

constexpr RoomCategory CategoryOf(const Tables::tRoomType& row) {
  return static_cast<RoomCategory>(row.room_category);
}

// Rooms in which people sit at desks all day.
constexpr bool HasDesks(RoomCategory category) {
  return category == RoomCategory::Office || category == RoomCategory::PropertyCenter ||
         category == RoomCategory::ManagerRoom;
}

// Rooms that employees visit now and then.
constexpr bool IsFacility(RoomCategory category) {
  return category == RoomCategory::MeetingRoom || category == RoomCategory::Toilet ||
         (category >= RoomCategory::RestRoom && category <= RoomCategory::Gym);
}

// Offices and facilities break and are repaired; the others never do.
constexpr bool CanBreak(RoomCategory category) {
  return category == RoomCategory::Office || IsFacility(category);
}

}  // namespace Nuvor::Game
