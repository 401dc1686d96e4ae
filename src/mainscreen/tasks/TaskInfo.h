#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "core/tables/TaskTables.h"

namespace Nuvor::Game {

struct RoomData;

// What the player reads of a task, and what it asks for.
class TaskInfo {
 public:
  static std::string FormatTaskName(const Tables::tTask& task);
  // Of the room, building or piece alone; empty for others.
  static std::string NameOfAim(const Tables::tTask& task);
  static std::string_view GetRank(uint32_t lvl);  // of companies: 1 is "D", 7 "SSS"; else empty
  static uint32_t Need(const Tables::tTask& task, size_t place);  // 0 where the table says nothing

  // The room that it names; none in this building.
  static const RoomData* RoomOf(const Tables::tTask& task);

  // Before it can be done at all.
  static uint32_t StarsMissing(const Tables::tTask& task);
};

}  // namespace Nuvor::Game
