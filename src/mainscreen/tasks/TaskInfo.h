#pragma once

#include <cstdint>
#include <string_view>

#include "core/tables/TaskTables.h"

namespace Nuvor::Game {

struct RoomData;

// What a task asks for.
class TaskInfo {
 public:
  static uint32_t Need(const Tables::tTask& task, size_t place);  // 0 where the table says nothing
  static std::string_view GetRank(uint32_t lvl);  // of companies: 1 is "D", 7 "SSS"; else empty

  // The room that it names; none in this building.
  static const RoomData* RoomOf(const Tables::tTask& task);

  // Before it can be done at all.
  static uint32_t StarsMissing(const Tables::tTask& task);
};

}  // namespace Nuvor::Game
