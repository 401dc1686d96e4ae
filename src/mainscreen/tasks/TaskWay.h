#pragma once

#include "core/tables/TaskTables.h"

namespace Nuvor::Game {

// Leads the player to the place of a task.
class TaskWay {
 public:
  // Nothing happens for tasks that lead nowhere. What isn't open yet is told to the player.
  static void DoJump(const Tables::tTask& task);
};

}  // namespace Nuvor::Game
