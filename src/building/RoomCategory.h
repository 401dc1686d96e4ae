#pragma once

#include "core/tables/BuildingTables.h"

namespace Nuvor::Game {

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
