#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "core/tables/TaskTables.h"

namespace Nuvor::Game {

// What the player reads of a task, and the way to its place.
class TaskInfo {
 public:
  static std::string FormatTaskName(const Tables::tTask& task);
  static std::string_view GetRank(uint32_t lvl);  // of companies: 1 is "D", 7 "SSS"; else empty
  static uint32_t Need(const Tables::tTask& task, size_t place);  // 0 where the table says nothing

  // Before it can be done at all.
  static uint32_t StarsMissing(const Tables::tTask& task);

  // Nothing happens for tasks that lead nowhere. What isn't open yet is told to the player.
  static void DoJump(const Tables::tTask& task);
};

}  // namespace Nuvor::Game
