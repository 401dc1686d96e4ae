#pragma once

#include "building/RoomData.h"
#include "core/tables/TaskTables.h"
#include "mainscreen/tasks/Trip.h"

namespace Nuvor::Game {

// Leads the player to the room of a task, and there to what it wants, one after the other until it is done.
class RoomWay {
 public:
  static Trip ToBuild(const Tables::tTask& task);
  static Trip ToFurniture(const Tables::tTask& task);        // in any room
  static Trip ToFurnitureOfRoom(const Tables::tTask& task);  // in the one that it names
  static Trip ToStaff(const Tables::tTask& task);

  // To a room that doesn't stand yet, or to what it waits for: another room, or stars.
  static Trip ToNewRoom(const RoomData& room);
  // The room that must be built before it, or the room itself.
  static const RoomData& FirstFor(const RoomData& room);
};

}  // namespace Nuvor::Game
