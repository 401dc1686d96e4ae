#pragma once

#include "core/tables/TaskTables.h"
#include "mainscreen/tasks/Trip.h"

namespace Nuvor::Game {

// Leads the player to the place of a task.
class TaskWay {
 public:
  static Trip To(const Tables::tTask& task);
};

}  // namespace Nuvor::Game
