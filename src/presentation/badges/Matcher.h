#pragma once

#include <cstddef>
#include <cstdint>
#include <utility>
#include <vector>

namespace Nuvor::Framework {

// How a reported value must stand to the one that is waited for.
enum class OpType : uint8_t { Equal, NotEqual, LargerThan, SmallThan, LargerThanOrEqual, SmallThanOrEqual };

// A condition for a badge: one or several comparisons, each with a value of its own that is reported by
// itself. It holds when the last report for each of them did.
class Matcher {
 public:
  using Pair = std::pair<int64_t, OpType>;

  Matcher(int64_t target, OpType op) : Matcher(std::vector<Pair>{{target, op}}) {}
  explicit Matcher(std::vector<Pair> matchPairs);

  // Notes the report for one comparison. One that doesn't exist is logged and changes nothing.
  void Report(int64_t current, size_t pair);
  bool Status() const;
  // Forgets all reports.
  void Reset() { results.assign(pairs.size(), false); }

 private:
  std::vector<Pair> pairs;
  std::vector<bool> results;
};

}  // namespace Nuvor::Framework
