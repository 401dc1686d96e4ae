#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

namespace Nuvor::Framework {

// A value that a feature reports, and the comparisons of badges that it goes to.
struct RedPointReport {
  struct Target {
    std::string id;  // of the badge
    size_t matcher = 0, pair = 0;
  };
  std::vector<Target> targets;
  int64_t current = 0;
};

}  // namespace Nuvor::Framework
