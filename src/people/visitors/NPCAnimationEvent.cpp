/*
 * Turns the marks in a visitor's animated sequence into sounds and game events. The car marks only
 * play sounds; the other two send the id of the visitor, which tells the listeners whose sequence
 * it is.
 */
#include "people/visitors/NPCAnimationEvent.h"

#include "core/events/ClockEvents.h"
#include "engine/scene/Classes.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/audio/AudioT.h"
#include "story/NPCEventModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

static const SoundId motorSound{16}, brakesSound{17};

void NPCAnimationEvent::RegisterClasses() {
  using Engine::Op;
  using Self = NPCAnimationEvent;
  // The methods are registered under these names as text, so renaming a method doesn't change its
  // string.
  Engine::Classes::Add<Self>(
      "NPCAnimationEvent",
      {Op<&Self::NotifyAnimationCarCome>("NotifyAnimationCarCome"),
       Op<&Self::NotifyAnimationCarBrake>("NotifyAnimationCarBrake"),
       Op<&Self::NotifyCreatNPC>("NotifyCreatNPC"), Op<&Self::NotifyAnimationDone>("NotifyAnimationDone")});
}

void NPCAnimationEvent::NotifyAnimationCarCome() { AudioT::PlayGeneralAudio(motorSound); }

void NPCAnimationEvent::NotifyAnimationCarBrake() { AudioT::PlayGeneralAudio(brakesSound); }

void NPCAnimationEvent::NotifyCreatNPC() {
  EventEmitter::Emit(NPCComeEvent{.eventId = static_cast<uint32_t>(eventId)});
}

void NPCAnimationEvent::NotifyAnimationDone() {
  const auto visitor = static_cast<uint32_t>(eventId);
  EventEmitter::Emit(NPCAnimaDoneEvent{.eventId = visitor});
  // Sent after the done event, so the visit is reported as over before the day is skipped.
  if (visitor == NPCEventModel::nightVisitor) EventEmitter::Emit(SkipDayEvent());
}

}  // namespace Nuvor::Game
