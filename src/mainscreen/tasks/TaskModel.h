#pragma once

#include <array>
#include <vector>

#include "core/Model.h"
#include "mainscreen/tasks/Task.h"

namespace Nuvor::Game {

// The player's tasks.
class TaskModel : public Model {
 public:
  using Model::Model;

  // What is left of the three chains, in their order: the player sees the first task of each.
  std::array<std::vector<Task>, 3> allTask;
  // Whenever the main screen opens.
  void InitTaskList();

  // The player has taken the reward: the next one of the chain comes up.
  void AddFinishTask(uint32_t taskId);
  bool IsFinishTask(uint32_t taskId) const;
  // Whether a reward waits.
  bool ContainsFinishTask();

  // --- A film of the game, shared: one reward a day (UTC)

  bool IsShareRecordReward() const;
  void FinishShareRecordTask();  // pays it
};

}  // namespace Nuvor::Game
