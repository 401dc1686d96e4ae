/*
 * Queues commuters in both directions and releases them one at a time, with a pause between them.
 * The queue and the timer are static, so all callers share them.
 */
#include "people/BusController.h"

#include <algorithm>

#include "core/tables/GlobalTable.h"
#include "engine/base/Clock.h"
#include "people/Commuter.h"

namespace Nuvor::Game {

using Engine::Ref;

void BusController::Wait(Commuter& person) {
  const Ref<Commuter> passenger(person);
  // Calling twice keeps the first place in the queue.
  if (std::ranges::find(passengers, passenger) == passengers.end()) passengers.push_back(passenger);
  person.AddFlag(EntityFlag::bybus);
}

void BusController::OnUpdate() {
  constexpr uint32_t betweenPassengers = 34;  // global setting, milliseconds
  untilNext -= Engine::Clock::gameTime;
  // The timer runs on while nobody waits, so after a long lull the next person goes without delay.
  if (passengers.empty() || untilNext > 0) return;
  untilNext = static_cast<double>(tGlobal::NumberOf(betweenPassengers) / 1000);  // whole seconds
  const Ref<Commuter> person = passengers.front();
  passengers.pop_front();
  // Somebody who is gone by now still uses up a turn.
  if (!person) return;
  if (person->IsGoingHome()) {
    person->MayLeave();
  } else if (person->HasFlag(EntityFlag::outScene)) {
    person->StepOut();
  }
}

void BusController::OnRelease() { passengers.clear(); }

}  // namespace Nuvor::Game
