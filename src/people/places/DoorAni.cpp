/*
 * Opens a door when somebody enters its zone and closes it when the last one has left. Enter and
 * Leave share a count of those inside, and isOpen keeps the opening clip from starting again for
 * each newcomer.
 */
#include "people/places/DoorAni.h"

#include <utility>

#include "engine/scene/Object.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {

using Engine::Area, Engine::Ref;
using Framework::EventEmitter;
using Passing = Engine::Delegate<void(Ref<Area>, int32_t)>;

static constexpr uint32_t hasClosed = 1;  // at the end of its clips

DoorAni::~DoorAni() { EventEmitter::Unregister<&DoorAni::OnClip>(this); }

void DoorAni::OnCreated() {
  const Ref<Area> zone = Owner().Get<Area>();
  if (!zone || !animator) return;
  zone->onEnter.Add(Passing::Make<&DoorAni::Enter>(this));
  zone->onLeave.Add(Passing::Make<&DoorAni::Leave>(this));
  EventEmitter::Register<&DoorAni::OnClip>(this);
}

void DoorAni::Enter() {
  ++inside;
  if (!std::exchange(isOpen, true)) animator->Play("open");
}

void DoorAni::Leave() {
  if (--inside > 0) return;
  isOpen = false;
  // The && lets only toilet doors flip closesItself: their first closing plays "close", the second
  // "toilet_auto_close", and so on.
  const bool isAlone = eDoorAniType == EDoorAniType::Toilet && std::exchange(closesItself, !closesItself);
  animator->Play(isAlone ? "toilet_auto_close" : "close");
}

void DoorAni::OnClip(PatchAnimationEventId& event) {
  // The event isn't sent to one door alone, so the id of the animator's object tells whether it is
  // meant here.
  if (animator && event.hashCode == animator->Owner().Id() && event.eventId == hasClosed) isOpen = false;
}

}  // namespace Nuvor::Game
