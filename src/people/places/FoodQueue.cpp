/*
 * Sends employees to fetch their meals one at a time, with a pause between them. Orders join at
 * the back, and OnUpdate counts the pause down before it picks the first one who is at work and
 * not busy.
 */
#include "people/places/FoodQueue.h"

#include <algorithm>

#include "people/figures/EntityEmployee.h"

namespace Nuvor::Game {

static constexpr float pause = 1.5f;  // seconds between two

void FoodQueue::NotifyTakeFoodEmployeePush(EntityEmployee& employee, Meal meal) {
  if (waiting.empty()) untilNext = pause;
  waiting.push_back({employee, meal});
}

void FoodQueue::OnUpdate(float seconds) {
  if (waiting.empty()) return;
  untilNext -= seconds;
  if (untilNext > 0) return;
  untilNext = pause;
  // References to employees who are gone must be dropped before the search below follows them.
  std::erase_if(waiting, [](const Entry& entry) { return !entry.employee; });
  const auto next = std::ranges::find_if(waiting, [](const Entry& entry) {
    return entry.employee->HasFlag(EntityFlag::work) && !entry.employee->IsBusy();
  });
  if (next == waiting.end()) return;
  // Copied, since the erase invalidates next.
  const Entry entry = *next;
  waiting.erase(next);
  entry.employee->food.Fetch(entry.meal);
}

}  // namespace Nuvor::Game
