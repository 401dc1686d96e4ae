#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

#include "foundation/Event.h"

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

// Base of the events by which features tell what badges depend on.
struct RedPointEvent : Event {
  std::vector<RedPointReport> CurrentMatcherPairs;

  // Fills the list from what the event carries. An empty one reports nothing.
  virtual void InitRedPointData() = 0;
};

}  // namespace Nuvor::Framework
