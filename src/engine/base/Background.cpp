/*
 * Runs submitted work on a few low-priority threads and hands the results back in order of
 * submission. One mutex-guarded object holds each task in two queues: `open` until a thread picks
 * it up, `ordered` until its answer is taken. The threads only mark tasks as finished; the `done`
 * callbacks run on whichever thread calls `DeliverDone`.
 */
#include "engine/base/Background.h"

#include <sys/resource.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/Guard.h"

namespace Engine {
namespace {

struct Task {
  std::function<void()> work, done;
  bool finished = false;
};

class Workers {
 public:
  ~Workers() { Stop(); }

  void Submit(std::function<void()> work, std::function<void()> done) {
    const std::lock_guard lock(guard);
    if (threads.empty()) StartThreads();
    auto task = std::make_shared<Task>(Task{std::move(work), std::move(done)});
    open.push_back(task);
    ordered.push_back(std::move(task));
    wake.notify_one();
  }

  void Finish() {
    std::unique_lock lock(guard);
    idle.wait(lock, [this] { return open.empty() && running == 0; });
  }

  std::shared_ptr<Task> TakeDone() {
    const std::lock_guard lock(guard);
    // Only the front counts: if B finishes before A, B waits here until A has finished and been
    // taken.
    if (ordered.empty() || !ordered.front()->finished) return nullptr;
    auto task = std::move(ordered.front());
    ordered.pop_front();
    return task;
  }

  int Waiting() {
    const std::lock_guard lock(guard);
    return static_cast<int>(ordered.size());
  }

  void Stop() {
    {
      const std::lock_guard lock(guard);
      stopping = true;
      open.clear();
      wake.notify_all();
    }
    // Joined without the lock, since a thread needs it to record its present task before it sees
    // `stopping`.
    for (std::thread& thread : threads) thread.join();
    threads.clear();
    ordered.clear();
    stopping = false;
  }

 private:
  void StartThreads() {
    // One to seven threads: 8 or more cores give 7, and an unknown count, reported as 0, gives 1.
    const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 8u) - 1;
    for (unsigned i = 0; i < count; ++i) threads.emplace_back([this] { Work(); });
  }

  void Work() {
    // On Linux the nice value belongs to the thread, so its own id leaves the other threads as
    // they are.
    setpriority(PRIO_PROCESS, static_cast<id_t>(syscall(SYS_gettid)), 19);
    std::unique_lock lock(guard);
    while (true) {
      wake.wait(lock, [this] { return stopping || !open.empty(); });
      if (stopping) return;
      const auto task = std::move(open.front());
      open.pop_front();
      ++running;
      lock.unlock();
      Guarded(task->work, [] { return "background work"; });
      // Frees what the work captured here, outside the lock and before the task counts as
      // finished.
      task->work = nullptr;
      lock.lock();
      task->finished = true;
      --running;
      if (open.empty() && running == 0) idle.notify_all();
    }
  }

  std::mutex guard;
  std::condition_variable wake, idle;
  std::vector<std::thread> threads;
  std::deque<std::shared_ptr<Task>> open, ordered;
  int running = 0;
  bool stopping = false;
};

Workers& TheWorkers() {
  static Workers workers;
  return workers;
}

}  // namespace

void Background::Run(std::function<void()> work, std::function<void()> done) {
  TheWorkers().Submit(std::move(work), std::move(done));
}

void Background::Finish() { TheWorkers().Finish(); }

void Background::DeliverDone() {
  // `TakeDone` has released the lock by now, so a callback may itself submit work.
  while (const auto task = TheWorkers().TakeDone()) {
    if (task->done) Guarded(task->done, [] { return "answer of background work"; });
  }
}

void Background::Stop() { TheWorkers().Stop(); }
int Background::Waiting() { return TheWorkers().Waiting(); }

}  // namespace Engine
