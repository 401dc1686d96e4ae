#pragma once

#include <string>

#include "mainscreen/tasks/Task.h"

namespace Nuvor::Game {

// How far the player is from a task, for a small place. Whoever saves for a room or a building counts what is
// missing: the stars first, then the cash, then the time.
struct TaskGoal {
  enum class Unit { Reward, Stars, Cash, Time, Pieces };

  static TaskGoal Of(Task& task);

  Unit unit = Unit::Pieces;
  std::string text;  // Office 8 · 128/150
  float value = 0;   // from 0 to 1
};

}  // namespace Nuvor::Game
