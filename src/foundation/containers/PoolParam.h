#pragma once

#include <cstdint>

namespace Nuvor::Framework {

// How many free objects a pool has ready from the start, and how many it keeps at most.
struct PoolParam {
  int32_t preAlloc = 0;
  int32_t hightWaterLine = INT32_MAX;
};

}  // namespace Nuvor::Framework
