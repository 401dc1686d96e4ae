#pragma once

#include <vector>

namespace Nuvor::Framework {

// Writes to the log what all object pools hold.
class PoolStatistic {
 public:
  static void PrintStatistic() {
    for (const auto print : Pools()) print();
  }

 private:
  template <class T>
  friend class ObjectPool;
  static std::vector<void (*)()>& Pools() {
    static auto& pools = *new std::vector<void (*)()>;
    return pools;
  }
};

}  // namespace Nuvor::Framework
