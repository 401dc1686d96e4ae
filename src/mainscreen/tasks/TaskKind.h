#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "core/tables/TaskTables.h"
#include "mainscreen/tasks/Trip.h"

namespace Nuvor::Game {

// All that is special to a kind of task: a line in the table of TaskKind.cpp.
struct TaskKind {
  using Row = const Tables::tTask&;

  TaskType type;
  // What the values of taskRequire are. One that is called like a table names a row there, one in brackets
  // may be missing.
  std::array<std::string_view, 4> needs;

  int64_t (*target)(Row);            // so much is to be done,
  int64_t (*count)(Row);             // and so much is
  std::string (*words)(Row);         // what the player reads
  const char* icon;                  // a whole picture, unless the task has
  std::string (*ownIcon)(Row) = {};  // one of its own
  Trip (*way)(Row) = {};             // with the stars that it takes

  // Of the room, building or piece alone.
  std::string (*aim)(Row) = [](Row) { return std::string(); };
  // What the player needs before it can be done at all, and what he pays for it.
  int32_t (*stars)(Row) = [](Row) { return 0; };
  int64_t (*price)(Row) = [](Row) { return int64_t{0}; };

  static const TaskKind& Of(Row task);
};

}  // namespace Nuvor::Game
