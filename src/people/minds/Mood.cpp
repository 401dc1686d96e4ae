/*
 * Moves a mood towards a target that several sources pull at together. SetTarget, Remove and
 * RemoveFood change the list of pulls and have Sum work out one joint rate and target, which Pass
 * then applies to the value.
 */
#include "people/minds/Mood.h"

#include <algorithm>

#include "core/tables/GlobalTable.h"

namespace Nuvor::Game {

int32_t Mood::StateOf(float value) {
  constexpr std::ptrdiff_t limits = 3;  // there may be more, for other uses
  const auto isPassed = [value](int32_t limit) { return value > static_cast<float>(limit); };
  // With limits 30, 50 and 70, a mood of 60 passes two and gives state 3; exactly 50 passes only
  // one.
  const std::ptrdiff_t passed = std::ranges::count_if(tGlobal::ListOf(Setting::MoodLimits), isPassed);
  return 1 + static_cast<int32_t>(std::min(passed, limits));
}

void Mood::SetTarget(MoodSource source, float newTarget, float rate) {
  if (rate == 0 && newTarget > value) rate = static_cast<float>(tGlobal::NumberOf(Setting::MoodRise));
  // The usual fall is set in thousandths: 20 becomes -0.02. A target equal to the mood keeps rate
  // 0.
  if (rate == 0 && newTarget < value) rate = -static_cast<float>(tGlobal::NumberOf(Setting::MoodFall)) / 1000;
  auto pull = std::ranges::find(pulls, source, &Pull::source);
  if (pull == pulls.end()) pull = pulls.insert(pull, {source});
  pull->target = newTarget;
  pull->rate = rate;
  Sum();
}

void Mood::Remove(MoodSource source) {
  if (std::erase_if(pulls, [&](const Pull& pull) { return pull.source == source; }) > 0) Sum();
}

void Mood::RemoveFood() {
  std::erase_if(pulls, [](const Pull& pull) { return pull.source.kind == MoodSource::Food; });
  Sum();
}

void Mood::Sum() {
  const auto counts = [&](const Pull& pull) {
    return pulls.size() == 1 || pull.source.kind != MoodSource::Standard;
  };
  change = 0;
  for (const Pull& pull : pulls) change += counts(pull) ? pull.rate : 0;
  bool isFirst = true;
  for (const Pull& pull : pulls) {
    if (!counts(pull)) continue;
    // A joint rise takes the highest target, anything else the lowest: rates 2 and -0.5 with
    // targets 90 and 40 give 1.5 towards 90.
    const float further = change > 0 ? std::max(target, pull.target) : std::min(target, pull.target);
    target = isFirst ? pull.target : further;
    isFirst = false;
  }
}

void Mood::Pass(float floor) {
  // The inner min stops a rise at the target, and also makes a fall a single jump: 80 with target
  // 40 becomes 40, or the floor if that is higher.
  if (value != target) value = std::max(std::min(value + change, target), floor);
}

}  // namespace Nuvor::Game
