/*
 * Turns calls made by animation clips into game events and sounds. RegisterClasses binds the
 * operations to names; the handlers keep no state and pass each call on at once, two as a sound
 * and the others through EventEmitter.
 */
#include "people/EntityAnimationEvent.h"

#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/PeopleEvents.h"
#include "core/events/WalletEvents.h"
#include "engine/scene/Object.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/SceneSwitch.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

namespace {

const SoundId stampSound{2}, letterSound{62};

// Both halves of the scene switch share one event type, so listeners tell them apart by step: 1
// when closed, 3 when open again.
void TellSwitch(int32_t step) { EventEmitter::Emit(SceneSwitchCloseAniFinishEvent{.step = step}); }

}  // namespace

void EntityAnimationEvent::RegisterClasses() {
  using Engine::Op;
  using Self = EntityAnimationEvent;
  // The strings are separate from the C++ names: renaming a method doesn't rename the operation.
  Engine::Classes::Add<Self>(
      "EntityAnimationEvent",
      {Op<&Self::NotifyEventID>("NotifyEventID"), Op<&Self::NotifyEvent>("NotifyEvent"),
       Op<&Self::NotifySwitchCloseFinish>("NotifySwitchCloseFinish"),
       Op<&Self::NotifySwitchOpenFinish>("NotifySwitchOpenFinish"),
       Op<&Self::NotifyContractDone>("NotifyContractDone"), Op<&Self::NotifyLetter>("NotifyLetter"),
       Op<&Self::NotifyFlyAniMove>("NotifyFlyAniMove"), Op<&Self::NotifyFlyAniFinish>("NotifyFlyAniFinish"),
       Op<&Self::NotifySkipNight>("NotifySkipNight")});
}

void EntityAnimationEvent::NotifyEventID(int32_t eventId) {
  // The clip's number is signed and the event's is not, so -1 would arrive as 4294967295.
  EventEmitter::Emit(
      PatchAnimationEventId{.eventId = static_cast<uint32_t>(eventId), .hashCode = Owner().Id()});
}

void EntityAnimationEvent::NotifyEvent(std::string_view eventName) {
  // EntityPerson::OnAnimation keeps only events whose hashCode is the id of its figure's object.
  // The name is a view, so a listener that needs it later must copy it.
  EventEmitter::Emit(PatchAnimationEvent{.eventName = eventName, .hashCode = Owner().Id()});
}

void EntityAnimationEvent::NotifySwitchCloseFinish() { TellSwitch(1); }
void EntityAnimationEvent::NotifySwitchOpenFinish() { TellSwitch(3); }

void EntityAnimationEvent::NotifyContractDone() { AudioT::PlayGeneralAudio(stampSound); }
void EntityAnimationEvent::NotifyLetter() { AudioT::PlayGeneralAudio(letterSound); }

void EntityAnimationEvent::NotifyFlyAniMove() {
  EventEmitter::Emit(FlyIconMoveEvent{.hashCode = Owner().Id()});
}

void EntityAnimationEvent::NotifyFlyAniFinish() {
  EventEmitter::Emit(FlyIconFinishEvent{.hashCode = Owner().Id()});
}

void EntityAnimationEvent::NotifySkipNight() { EventEmitter::Emit(SkipNightEvent()); }

}  // namespace Nuvor::Game
