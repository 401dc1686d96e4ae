#include "people/EntityAnimationEvent.h"

#include "core/AudioT.h"
#include "core/EventCollection.h"
#include "engine/scene/Object.h"
#include "foundation/EventEmitter.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

namespace {

constexpr uint32_t stampSound = 2;

void TellSwitch(int32_t step) {
  EventCollection::sceneSwitchCloseAniFinishEvent.step = step;
  EventEmitter::Emit(EventCollection::sceneSwitchCloseAniFinishEvent);
}

}  // namespace

void EntityAnimationEvent::RegisterClass() {
  using Engine::Op;
  using Self = EntityAnimationEvent;
  Engine::Classes::Add<Self>(
      "EntityAnimationEvent",
      {Op<&Self::NotifyEventID>("NotifyEventID"), Op<&Self::NotifyEvent>("NotifyEvent"),
       Op<&Self::NotifySwitchCloseFinish>("NotifySwitchCloseFinish"),
       Op<&Self::NotifySwitchOpenFinish>("NotifySwitchOpenFinish"),
       Op<&Self::NotifyContractDone>("NotifyContractDone"), Op<&Self::NotifyFlyAniMove>("NotifyFlyAniMove"),
       Op<&Self::NotifyFlyAniFinish>("NotifyFlyAniFinish"), Op<&Self::NotifySkipNight>("NotifySkipNight")});
}

void EntityAnimationEvent::NotifyEventID(int32_t eventId) {
  PatchAnimationEventId& event = EventCollection::PatchAnimationEventId;
  event.eventId = static_cast<uint32_t>(eventId);
  event.hashCode = Owner().Id();
  EventEmitter::Emit(event);
}

void EntityAnimationEvent::NotifyEvent(const std::string& eventName) {
  PatchAnimationEvent& event = EventCollection::patchAnimationEvent;
  event.eventName = eventName;
  event.hashCode = Owner().Id();
  EventEmitter::Emit(event);
}

void EntityAnimationEvent::NotifySwitchCloseFinish() { TellSwitch(1); }
void EntityAnimationEvent::NotifySwitchOpenFinish() { TellSwitch(3); }

void EntityAnimationEvent::NotifyContractDone() { AudioT::PlayGeneralAudio(stampSound); }

void EntityAnimationEvent::NotifyFlyAniMove() {
  EventCollection::FlyIconMoveEvent.hashCode = Owner().Id();
  EventEmitter::Emit(EventCollection::FlyIconMoveEvent);
}

void EntityAnimationEvent::NotifyFlyAniFinish() {
  EventCollection::FlyIconFinishEvent.hashCode = Owner().Id();
  EventEmitter::Emit(EventCollection::FlyIconFinishEvent);
}

void EntityAnimationEvent::NotifySkipNight() { EventEmitter::Emit(EventCollection::SkipNightEvent); }

}  // namespace Nuvor::Game
