#pragma once

#include <cstddef>
#include <functional>

namespace Builder {

// Does work(0) to work(count - 1) on all cores and returns when they are done. A failure of one is thrown.
void InParallel(size_t count, const std::function<void(size_t)>& work);

}  // namespace Builder
