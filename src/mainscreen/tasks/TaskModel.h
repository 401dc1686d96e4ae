#pragma once

#include <array>
#include <vector>

#include "core/Model.h"
#include "engine/base/Vector.h"
#include "mainscreen/tasks/Task.h"

namespace Nuvor::Game {

// The player's tasks.
class TaskModel : public Model {
 public:
  using Model::Model;

  // What is left of the three chains, in their order: the player sees the first task of each. One that is
  // over takes over tasks of the longest.
  std::array<std::vector<Task>, 3> allTask;
  // Whenever the main screen opens.
  void InitTaskList();

  // Whether the first task of a chain is this one, and done.
  bool MayClaim(uint32_t taskId);
  // Pays it and brings up the next one, in one step; false, and nothing has changed, when it may not be
  // claimed (any more). The reward flies off from this pixel, after so many seconds.
  bool Claim(uint32_t taskId, Engine::Vector2 from, double wait);
  // The player has taken the reward or given it up: the next one of the chain comes up.
  void AddFinishTask(uint32_t taskId);
  bool IsFinishTask(uint32_t taskId) const;
  // Whether a reward waits.
  bool ContainsFinishTask();

  // --- A film of the game, shared: one reward a day (UTC)

  bool IsShareRecordReward() const;
  void FinishShareRecordTask();  // pays it

 private:
  void FillChains();
};

}  // namespace Nuvor::Game
