/*
 * Collects calls under a lock and lets the main loop run them in batches.
 */
#include "engine/base/MainThread.h"

#include <mutex>
#include <utility>
#include <vector>

#include "engine/base/Guard.h"

namespace Engine {
namespace {

struct Queue {
  std::mutex guard;
  std::vector<std::function<void()>> calls;
};

Queue& TheQueue() {
  static Queue& queue = *new Queue;
  return queue;
}

// Swaps the list for an empty one. The calls then run or are destroyed after the lock is released,
// so they may Post themselves.
std::vector<std::function<void()>> TakeAll() {
  const std::lock_guard lock(TheQueue().guard);
  return std::exchange(TheQueue().calls, {});
}

}  // namespace

void MainThread::Post(std::function<void()> call) {
  const std::lock_guard lock(TheQueue().guard);
  TheQueue().calls.push_back(std::move(call));
}

void MainThread::RunPosted() {
  for (const auto& call : TakeAll()) {
    Guarded(call, [] { return "posted call"; });
  }
}

void MainThread::Clear() { TakeAll(); }

}  // namespace Engine
