/*
 * Gives no trip for a task without a way, leads to the stars while some are missing, and otherwise
 * follows the kind's own way.
 */
#include "mainscreen/tasks/TaskWay.h"

#include "mainscreen/tasks/StarWay.h"
#include "mainscreen/tasks/TaskInfo.h"
#include "mainscreen/tasks/TaskKind.h"

namespace Nuvor::Game {

Trip TaskWay::To(const Tables::tTask& task) {
  const TaskKind& kind = TaskKind::Of(task);
  if (task.ifIndex != 1 || !kind.way) return {};
  if (TaskInfo::StarsMissing(task) > 0) return StarWay::To(static_cast<uint32_t>(kind.stars(task)));
  return kind.way(task);
}

}  // namespace Nuvor::Game
