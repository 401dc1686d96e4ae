#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <queue>
#include <vector>

#include "engine/base/OrderedMap.h"

namespace Nuvor::Framework {

template <class T>
using CapList = std::vector<T>;
template <class T>
using CapQueue = std::queue<T>;
template <class TKey, class TValue>
using CapDictionary = Engine::OrderedMap<TKey, TValue>;

// Makes containers with room for one of eight counts, so that they seldom grow:
// CapacitiblePool<CapList<int>>.
template <class Container>
class CapacitiblePool {
 public:
  static constexpr int32_t capacityCount = 8;

  // Empty, with room for this many, up to 32768. It grows beyond that by itself.
  static Container Alloc(int32_t capacity) {
    Container made;
    if constexpr (requires { made.reserve(1); }) made.reserve(getCapacity(GetCapacityLevel(capacity)));
    return made;
  }

  static int32_t getCapacity(int32_t level) { return capacitys.at(level); }
  // The smallest level with enough room, or the last one.
  static int32_t GetCapacityLevel(int32_t capacity) {
    const auto enough = std::lower_bound(capacitys.begin(), capacitys.end() - 1, capacity);
    return static_cast<int32_t>(enough - capacitys.begin());
  }

 private:
  static constexpr std::array<int32_t, capacityCount> capacitys{8, 32, 128, 256, 1024, 4096, 16384, 32768};
};

}  // namespace Nuvor::Framework
