/*
 * Runs tasks one at a time in the background and hands their codes back on the main thread. Work
 * files each call twice: as an answer in a deque that only the main thread touches, and as an
 * operation in a locked queue that a background job empties. The Deliver routine looks at the
 * oldest answer first, so a slow task holds back the callbacks behind it.
 */
#include "foundation/loop/WorkerThread.h"

#include <atomic>
#include <exception>
#include <mutex>
#include <utility>

#include "engine/base/Background.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {

struct WorkerThread::Operation {
  std::function<LocalCode()> task;
  LocalCode code = LocalCode::SUCCESS;
  std::exception_ptr error;
  std::atomic<bool> waiting = true;  // until then only the background touches the rest

  void Run() {
    try {
      code = task();
    } catch (...) {
      code = LocalCode::EXCEPTION_IN_THREAD;
      error = std::current_exception();
    }
    task = nullptr;
    // Comes last: once the main thread reads false here, it may read code and error without a
    // lock.
    waiting = false;
  }
};

// Shared with the background, which may still be at it when the worker is gone.
struct WorkerThread::Queue {
  std::mutex guard;
  std::deque<std::shared_ptr<Operation>> works;
  bool running = false;  // somebody in the background empties it

  std::shared_ptr<Operation> Take() {
    const std::lock_guard lock(guard);
    // Cleared under the same lock that finds the queue empty, so a Work call that comes just after
    // sees false and starts a new background job.
    running = !works.empty();
    if (!running) return nullptr;
    auto first = std::move(works.front());
    works.pop_front();
    return first;
  }
};

WorkerThread::WorkerThread() : queue(std::make_shared<Queue>()) {}

void WorkerThread::Work(std::function<LocalCode()> task, std::function<void(LocalCode)> onFinish) {
  auto operation = std::make_shared<Operation>();
  answers.push_back({operation, std::move(onFinish), {}, Engine::Clock::frameNumber});
  answers.back().watch.Start(task.target_type());
  operation->task = std::move(task);
  bool running;
  {
    const std::lock_guard lock(queue->guard);
    queue->works.push_back(std::move(operation));
    running = std::exchange(queue->running, true);
  }
  if (!running) {
    // Holds the queue, not the worker, so it may outlive the worker.
    Engine::Background::Run([queue = queue] {
      while (const auto next = queue->Take()) next->Run();
    });
  }
  if (!Engine::Routines::IsRunning(checker)) checker = Engine::Routines::Start(*this, Deliver(*this));
}

void WorkerThread::Stop() {
  Engine::Routines::Stop(checker);
  for (Answer& answer : answers) answer.watch.Stop();
  answers.clear();
  const std::lock_guard lock(queue->guard);
  queue->works.clear();
}

Engine::Routine WorkerThread::Deliver(Engine::Ref<WorkerThread> self) {
  while (self && !self->answers.empty()) {
    co_await Engine::NextFrame();
    while (self && self->HasArrived()) self->DeliverNext();
  }
}

// Never in the frame of the question: whether the answer is there by then depends on the machine.
bool WorkerThread::HasArrived() const {
  if (answers.empty()) return false;
  const Answer& first = answers.front();
  return first.frame != Engine::Clock::frameNumber && !first.operation->waiting;
}

void WorkerThread::DeliverNext() {
  // Leaves the deque before the callback runs, since that may call Work or Stop and change the
  // deque.
  Answer answer = std::move(answers.front());
  answers.pop_front();
  answer.watch.Stop();
  if (answer.operation->error) FirmWare::ULogger::Error(0, answer.operation->error);
  if (!answer.onFinish) return;
  try {
    answer.onFinish(answer.operation->code);
  } catch (...) {
    FirmWare::ULogger::Error(0, std::current_exception());
  }
}

}  // namespace Nuvor::Framework
