/*
 * Compares reported values with their targets and remembers each outcome until the next report or
 * Reset.
 */
#include "presentation/badges/Matcher.h"

#include <algorithm>

#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {
namespace {

bool IsMatch(int64_t current, OpType op, int64_t target) {
  switch (op) {
    case OpType::Equal:
      return current == target;
    case OpType::NotEqual:
      return current != target;
    case OpType::LargerThan:
      return current > target;
    case OpType::SmallThan:
      return current < target;
    case OpType::LargerThanOrEqual:
      return current >= target;
    case OpType::SmallThanOrEqual:
      return current <= target;
  }
  // Only for a value outside the enum.
  return false;
}

}  // namespace

// results takes its size from the member pairs, which is declared and filled first; the argument
// is moved from by then.
Matcher::Matcher(std::vector<Pair> matchPairs) : pairs(std::move(matchPairs)), results(pairs.size()) {}

void Matcher::Report(int64_t current, size_t pair) {
  if (pair >= pairs.size()) return FirmWare::ULogger::Error(0, "匹配时指定索引超出数组界限");
  results[pair] = IsMatch(current, pairs[pair].second, pairs[pair].first);
}

// Without comparisons it never holds. Of two, one true report isn't enough.
bool Matcher::Status() const { return !results.empty() && !std::ranges::count(results, false); }

}  // namespace Nuvor::Framework
