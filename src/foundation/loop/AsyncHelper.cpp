/*
 * Runs lists of tasks one after another or side by side, using TimerMgr's frame ticks for the
 * gaps. Both runners take their tasks from the shared list through Chain, give each its own
 * TaskRun, and get the answer back in Continue, which decides whether to go on or end. Callbacks
 * hold the runners by shared pointers, which keep them alive between steps.
 */
#include "foundation/loop/AsyncHelper.h"

#include <utility>

#include "foundation/log/ULogger.h"
#include "foundation/loop/AnswerWatch.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::ULogger;
using Tasks = std::shared_ptr<std::vector<AsyncTask>>;

void InFrames(int32_t frames, std::function<void()> call) {
  TimerMgr::StartFrameTick(frames, [call = std::move(call)](TickInfoBase&) { call(); });
}

// One run of one task, so that a late second answer can't be taken for another task's.
class TaskRun : public std::enable_shared_from_this<TaskRun> {
 public:
  explicit TaskRun(TaskDone onAnswer) : onAnswer(std::move(onAnswer)) {}

  void Begin(const AsyncTask& task) {
    if (!task) return Answer(LocalCode::FAILED);
    try {
      task([self = shared_from_this()](LocalCode code) { self->Answer(code); });
    } catch (...) {
      ULogger::Error(0, std::current_exception());
      // A task may answer and then throw; only one that hasn't answered yet counts as failed.
      if (onAnswer) Answer(LocalCode::FAILED);
    }
    // Only for a task that is still out: after an answer given at once, nothing would stop the
    // watch.
    if (onAnswer) watch.Start(task.target_type());
  }

 private:
  void Answer(LocalCode code) {
    if (!onAnswer) {
      ULogger::Error(0,
                     "asyncTask already callbacked before, check your tasks code,make sure that cb is called "
                     "once!");
      return;
    }
    watch.Stop();
    // Emptied before the call, so that another answer given inside it is logged and not passed on.
    std::exchange(onAnswer, nullptr)(code);
  }

  TaskDone onAnswer;
  AnswerWatch watch;
};

struct Chain {
  Tasks tasks;
  TaskDone final;
  bool forceAsync;
  size_t next = 0;
  LocalCode code = LocalCode::SUCCESS;

  bool HasNext() const { return next < tasks->size(); }

  void BeginNext(TaskDone onAnswer) {
    // Moved out before it runs, so the task may change the list. The slot stays empty for all
    // copies, and a second chain over it would get FAILED.
    const AsyncTask task = std::exchange((*tasks)[next++], nullptr);
    std::make_shared<TaskRun>(std::move(onAnswer))->Begin(task);
  }

  void End() const {
    if (final) final(code);
  }
};

struct Waterfaller : Chain, std::enable_shared_from_this<Waterfaller> {
  explicit Waterfaller(Chain chain) : Chain(std::move(chain)) {}

  void Continue(LocalCode answer) {
    code = answer;
    if (!forceAsync) return Step();
    InFrames(1, [self = shared_from_this()] { self->Step(); });
  }

  void Step() {
    // Looks at the list only now, so tasks added while the chain runs still get their turn.
    if (code != LocalCode::SUCCESS || !HasNext()) return End();
    BeginNext([self = shared_from_this()](LocalCode answer) { self->Continue(answer); });
  }
};

struct Paralleler : Chain, std::enable_shared_from_this<Paralleler> {
  explicit Paralleler(Chain chain) : Chain(std::move(chain)), unanswered(tasks->size()) {}

  void Start() {
    if (unanswered == 0) return EndInNextFrame();
    // The count is copied because answers given at once lower unanswered inside the loop. With
    // three such tasks, the loop would otherwise stop after two.
    for (size_t i = 1, count = unanswered; i <= count; ++i) {
      if (forceAsync) {
        InFrames(static_cast<int32_t>(i), [self = shared_from_this()] { self->Step(); });
      } else {
        Step();
      }
    }
  }

  void Step() {
    if (!HasNext()) return Continue(LocalCode::SUCCESS);  // the list was cleared
    BeginNext([self = shared_from_this()](LocalCode answer) { self->Continue(answer); });
  }

  void Continue(LocalCode answer) {
    // A failure stops no other task, and a later SUCCESS doesn't wipe it out.
    if (answer != LocalCode::SUCCESS) code = answer;
    if (--unanswered == 0) EndInNextFrame();
  }

  void EndInNextFrame() {
    InFrames(1, [self = shared_from_this()] { self->End(); });
  }

  size_t unanswered;
};

}  // namespace

void AsyncHelper::Waterfall(TaskList tasks, TaskDone final, bool forceAsync) {
  std::make_shared<Waterfaller>(Chain{tasks.tasks, std::move(final), forceAsync})
      ->Continue(LocalCode::SUCCESS);
}

void AsyncHelper::Parallel(TaskList tasks, TaskDone final, bool forceAsync) {
  std::make_shared<Paralleler>(Chain{tasks.tasks, std::move(final), forceAsync})->Start();
}

}  // namespace Nuvor::Framework
