/*
 * Turns each entry into the area on its own object into a LightTriggerEvent that carries the
 * visitor's number.
 */
#include "building/light/LightTrigger.h"

#include "core/events/ClockEvents.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {

using Engine::Area, Engine::Ref;

void LightTrigger::OnCreated() {
  const Ref<Area> zone = Owner().Get<Area>();
  // Without an area there nothing is told.
  if (zone) zone->onEnter.Add(Engine::Delegate<void(Ref<Area>, int32_t)>::Make<&LightTrigger::Tell>(this));
}

void LightTrigger::Tell(Ref<Area>, int32_t id) {
  Framework::EventEmitter::Emit(LightTriggerEvent{.hashCode = id, .triggerType = triggerType});
}

}  // namespace Nuvor::Game
