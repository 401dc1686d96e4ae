#pragma once

#include "core/tables/TaskTables.h"
#include "mainscreen/tasks/Trip.h"

namespace Nuvor::Game {

// Leads the player to where something of the day can be done.
class ActivityWay {
 public:
  static Trip To(const Tables::tActivity& row);
};

}  // namespace Nuvor::Game
