/*
 * Gives scene templates two operations by name, each of which emits the matching event for a
 * bought house or car.
 */
#include "town/PropertyCGEvent.h"

#include "core/events/CityEvents.h"
#include "engine/scene/Classes.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

void PropertyCGEvent::RegisterClasses() {
  using Engine::Op;
  // Templates find the class and its operations by these strings, so renaming a method must leave
  // them as they are.
  Engine::Classes::Add<PropertyCGEvent>("PropertyCGEvent",
                                        {Op<&PropertyCGEvent::NotifyHouseBuy>("NotifyHouseBuy"),
                                         Op<&PropertyCGEvent::NotifyCarBuy>("NotifyCarBuy")});
}

void PropertyCGEvent::NotifyHouseBuy() { EventEmitter::Emit(HouseBoughtEvent()); }
void PropertyCGEvent::NotifyCarBuy() { EventEmitter::Emit(CarBoughtEvent()); }

}  // namespace Nuvor::Game
