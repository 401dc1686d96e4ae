#pragma once

#include <cstdint>

#include "engine/base/FunctionRef.h"

namespace Nuvor::Game {

// Puts saved times right that can't be: the device's clock was wrong for a while, or the save was. What waits
// for them would stay locked up. Times are seconds since 1970; 0 stays 0.
class TimeLimit {
 public:
  TimeLimit();

  // Of what has happened: not later than now.
  void Past(int64_t& time);
  // Of what will end: not later than if it began now. `longest` gives the seconds that it takes.
  void Future(int64_t& time, Engine::FunctionRef<int64_t()> longest);
  // Of the end of a day.
  void EndOfDay(int64_t& time);

  int64_t Now() const { return now; }
  bool HasChanged() const { return hasChanged; }

 private:
  void Set(int64_t& time, int64_t right);

  int64_t now;
  bool hasChanged = false;
};

}  // namespace Nuvor::Game
