#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "engine/base/Routine.h"
#include "foundation/loop/AnswerWatch.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Does one piece of work after another beside the main thread. Made, used and destroyed on the main thread.
class WorkerThread : public Engine::Referable {
 public:
  WorkerThread();
  ~WorkerThread() override { Stop(); }

  // `task` gets copies of what it needs and answers a code. `onFinish` gets that code on the main thread, in
  // a later frame and in the order of the calls; EXCEPTION_IN_THREAD when the task failed, which is logged.
  void Work(std::function<LocalCode()> task, std::function<void(LocalCode)> onFinish = {});

  // Drops what hasn't begun and all answers. A task that runs comes to its own end.
  void Stop();

 private:
  struct Operation;
  struct Queue;
  struct Answer {
    std::shared_ptr<const Operation> operation;
    std::function<void(LocalCode)> onFinish;
    AnswerWatch watch;
    int32_t frame = 0;  // in which it was asked for
  };

  static Engine::Routine Deliver(Engine::Ref<WorkerThread> self);
  bool HasArrived() const;
  void DeliverNext();

  std::shared_ptr<Queue> queue;
  std::deque<Answer> answers;
  Engine::RoutineId checker;
};

}  // namespace Nuvor::Framework
