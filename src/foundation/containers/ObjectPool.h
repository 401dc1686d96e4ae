#pragma once

#include <memory>
#include <mutex>
#include <utility>
#include <vector>

#include "engine/base/TypeName.h"
#include "foundation/containers/PoolParam.h"
#include "foundation/containers/PoolStatistic.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {

// Keeps objects that are costly to make for the next one who needs such. They come back as they were left:
// who takes one sets all of it. From any thread.
template <class T>
class ObjectPool {
 public:
  static void Init(PoolParam param) {
    Pool& pool = The();
    const std::lock_guard guard(pool.lock);
    pool.param = param;
    while (std::ssize(pool.freeCache) < param.preAlloc) pool.freeCache.push_back(std::make_unique<T>());
  }

  static std::unique_ptr<T> Alloc() {
    Pool& pool = The();
    const std::lock_guard guard(pool.lock);
    if (pool.freeCache.empty()) return std::make_unique<T>();
    std::unique_ptr<T> last = std::move(pool.freeCache.back());
    pool.freeCache.pop_back();
    return last;
  }

  static void Free(std::unique_ptr<T> obj) {
    Pool& pool = The();
    const std::lock_guard guard(pool.lock);
    if (obj && std::ssize(pool.freeCache) < pool.param.hightWaterLine)
      pool.freeCache.push_back(std::move(obj));
  }

  static void ClearCache() {
    const std::lock_guard guard(The().lock);
    The().freeCache.clear();
  }

  static void PrintPool() {
    const std::lock_guard guard(The().lock);
    FirmWare::ULogger::Log(0, "{0} cache[{1}]", Engine::FullName(typeid(T)), The().freeCache.size());
  }

 private:
  struct Pool {
    std::mutex lock;
    std::vector<std::unique_ptr<T>> freeCache;
    PoolParam param;

    Pool() { PoolStatistic::Pools().push_back(&PrintPool); }
  };
  static Pool& The() {
    static Pool& pool = *new Pool;
    return pool;
  }
};

}  // namespace Nuvor::Framework
