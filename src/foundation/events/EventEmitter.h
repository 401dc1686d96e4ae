#pragma once

#include <concepts>
#include <typeindex>

#include "engine/base/Delegate.h"
#include "foundation/events/Event.h"

namespace Nuvor::Framework {

using OnEvent = Engine::Delegate<void(Event&)>;

// Tells features what happens in others. An event reaches the handlers of exactly its class, in the order of
// their registration, before Emit returns. Main thread only.
class EventEmitter {
 public:
  // An operation hears the event class that it takes: Register<&PetController::OnNewPet>(this). Registered
  // twice, it is called twice.
  template <auto Operation, class Target>
  static void Register(Target* target) {
    Register(typeid(EventOf<Operation>), Handler<Operation>(target));
  }
  static void Register(std::type_index t, OnEvent reactor);
  // For whoever does the same at each of them: RegisterForAll<GMEvent, StarChangeEvent>(handler).
  template <class... Events>
  static void RegisterForAll(const OnEvent& reactor) {
    (Register(typeid(Events), reactor), ...);
  }

  // Takes away all equal registrations. A handler that does so with itself makes the next one miss this
  // event.
  template <auto Operation, class Target>
  static void Unregister(Target* target) {
    Unregister(typeid(EventOf<Operation>), Handler<Operation>(target));
  }
  static void Unregister(std::type_index t, const OnEvent& reactor);

  // Emit(RoomUpEvent{.roomName = name}). All handlers get the same payload, and it stays theirs when one of
  // them raises another event of the class. A handler that fails is logged, and the others still run.
  template <std::derived_from<Event> T>
  static void Emit(T ev) {
    latest<T> = ev;
    Raise(typeid(T), ev);
  }

  // The event of this class that was raised last; a fresh one before the first.
  template <std::derived_from<Event> T>
  static const T& Last() {
    return latest<T>;
  }

  // Registrations for this event class.
  static int32_t Count(std::type_index t);

  // Forgets all handlers, at the end of the program.
  static void Clear();

 private:
  template <class Class, class Result, class EventClass>
  static EventClass ArgumentOf(Result (Class::*)(EventClass&));
  template <auto Operation>
  using EventOf = decltype(ArgumentOf(Operation));

  template <auto Operation, class Target>
  static void Call(Target& target, Event& ev) {
    (target.*Operation)(static_cast<EventOf<Operation>&>(ev));
  }
  template <auto Operation, class Target>
  static OnEvent Handler(Target* target) {
    return OnEvent::Make<&EventEmitter::Call<Operation, Target>>(target);
  }

  static void Raise(std::type_index t, Event& ev);
  template <class T>
  static inline T latest;
};

}  // namespace Nuvor::Framework
