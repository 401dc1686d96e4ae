/*
 * Threads draw indices from a shared counter until it reaches count, so a long piece of work holds
 * up only the thread that took it.
 */
#include "builder/Parallel.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

namespace Builder {

void InParallel(size_t count, const std::function<void(size_t)>& work) {
  std::atomic<size_t> next = 0;
  std::mutex mutex;
  std::exception_ptr failure;
  {
    std::vector<std::jthread> threads;
    // hardware_concurrency may be 0 when unknown, hence at least one. Three pieces on eight cores
    // start three threads, and no pieces none.
    for (size_t i = 0; i < std::min<size_t>(count, std::max(1u, std::thread::hardware_concurrency())); ++i) {
      threads.emplace_back([&] {
        for (size_t index = next++; index < count; index = next++) {
          try {
            work(index);
          } catch (...) {
            const std::lock_guard lock(mutex);
            // The others go on; of several failures the last one stored is thrown. It is read
            // without the lock below, once the threads have been joined at the end of the block.
            failure = std::current_exception();
          }
        }
      });
    }
  }
  if (failure) std::rethrow_exception(failure);
}

}  // namespace Builder
