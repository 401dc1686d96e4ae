/*
 * Measures one task through its TaskKind: Refresh() stores the count, and the text and the bar cap
 * it at the target.
 */
#include "mainscreen/tasks/Task.h"

#include <algorithm>

#include "engine/base/TextFormat.h"
#include "mainscreen/tasks/TaskKind.h"

namespace Nuvor::Game {

void Task::Refresh() {
  if (isFinish) return;
  count = TaskKind::Of(*config).count(*config);
  isFinish = count >= Target();
}

int64_t Task::Target() const { return TaskKind::Of(*config).target(*config); }

std::string Task::GetProcess() const {
  return Engine::Format("{0}/{1}", std::min(count, Target()), Target());
}

float Task::GetProcessValue() const {
  // A target of 0 counts as full, so nothing is divided by zero.
  return count < Target() ? static_cast<float>(count) / static_cast<float>(Target()) : 1;
}

}  // namespace Nuvor::Game
