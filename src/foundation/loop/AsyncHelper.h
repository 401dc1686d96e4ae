#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <vector>

#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Tells how a task went: to be called exactly once, at once or any time later.
using TaskDone = std::function<void(LocalCode)>;
using AsyncTask = std::function<void(TaskDone)>;

// The tasks of a chain that haven't begun. Copies are the same list.
class TaskList {
 public:
  TaskList() = default;
  TaskList(std::initializer_list<AsyncTask> tasks) : tasks(std::make_shared<std::vector<AsyncTask>>(tasks)) {}

  void Add(AsyncTask task) { tasks->push_back(std::move(task)); }
  // A chain that runs ends after the tasks that have begun.
  void Clear() { tasks->clear(); }

 private:
  friend class AsyncHelper;
  std::shared_ptr<std::vector<AsyncTask>> tasks = std::make_shared<std::vector<AsyncTask>>();
};

// Runs tasks that take time, and calls `final` when all is over.
//
// Unless `forceAsync` is off, a frame passes before each step, so that none runs within another's answer. An
// empty task counts as FAILED, and so does one that fails. One that doesn't answer holds up its chain, and is
// named in the log after a minute.
class AsyncHelper {
 public:
  // One after another. The first code but SUCCESS ends the chain and goes to `final`.
  static void Waterfall(TaskList tasks, TaskDone final, bool forceAsync = true);

  // All of them, one begins each frame. `final` gets the last code reported but SUCCESS, a frame after the
  // last task has answered.
  static void Parallel(TaskList tasks, TaskDone final, bool forceAsync = true);
};

}  // namespace Nuvor::Framework
