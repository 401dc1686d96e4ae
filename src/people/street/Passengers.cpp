/*
 * A queue without duplicates, served from the front, one person a call. Somebody arriving steps
 * out at the door and is done with; somebody going home is let out of the house and queued again
 * until he is inside.
 */
#include "people/street/Passengers.h"

#include <algorithm>

#include "people/figures/Commuter.h"

namespace Nuvor::Game {

using Engine::Ref;

void Passengers::Add(Commuter& person) {
  const Ref<Commuter> passenger(person);
  if (std::ranges::find(waiting, passenger) == waiting.end()) waiting.push_back(passenger);
  person.AddFlag(EntityFlag::bybus);
}

void Passengers::ServeNext(const Ref<Engine::Object>& door) {
  if (waiting.empty()) return;
  const Ref<Commuter> person = waiting.front();
  waiting.pop_front();
  if (!person) return;
  const bool isInside = person->HasFlag(EntityFlag::outScene);
  if (person->IsGoingHome()) {
    if (isInside) return;
    person->MayLeave();
    // Back to the end, which also keeps the queue from looking empty to the vehicle.
    waiting.push_back(person);
  } else if (!isInside) {
    person->RemoveFlag(EntityFlag::bybus);  // stays after all
  } else {
    if (door) person->Root->SetWorldPosition(door->WorldPosition());
    if (const Ref<Engine::Object> face = door ? door->Find("face") : nullptr)
      person->LookAt(face->WorldPosition());
    person->StepOut();
  }
}

}  // namespace Nuvor::Game
