#pragma once

#include <cstdint>
#include <string>

#include "core/tables/TaskTables.h"

namespace Nuvor::Game {

// One of the player's tasks, and how far it is.
class Task {
 public:
  explicit Task(const Tables::tTask& config) : config(&config) {}

  const Tables::tTask& Config() const { return *config; }

  // Looks at the game. A task that was finished once stays so.
  void Refresh();
  bool IsFinish() const { return isFinish; }
  std::string GetProcess() const;  // 3/10
  float GetProcessValue() const;   // from 0 to 1

 private:
  int64_t Target() const;

  const Tables::tTask* config;
  int64_t count = 0;
  bool isFinish = false;
};

}  // namespace Nuvor::Game
