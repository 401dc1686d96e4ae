#pragma once

#include "core/events/ClockEvents.h"
#include "engine/base/Delegate.h"
#include "presentation/ui/SomeViewStatusChange.h"

namespace Nuvor::Game {

// Offers that nobody asked for come once in a visit at most, and never into something that the player enjoys.
class OfferManners : public Engine::Referable {
 public:
  OfferManners() { present = this; }

  static inline Engine::Ref<OfferManners> present;

  void Register();
  // Every second.
  void Count() { ++sinceJoy; }

  bool MayCome() const { return !hasCome && !isNightSkipped && sinceJoy >= minute; }
  // One comes now. For a moment nobody can tap it: the finger was on its way to something else.
  void LetIn(const Engine::Delegate<void()>& open);

 private:
  static constexpr int32_t minute = 60;

  void OnJoy() { sinceJoy = 0; }
  void OnNight(SkipNightEvent&) { isNightSkipped = true; }
  void OnDay(SkipDayEvent&) { isNightSkipped = false; }
  void OnScreen(Framework::SomeViewStatusChange& event);
  void OnPause(bool isPaused);
  static void HoldTaps();

  int32_t sinceJoy = minute;  // seconds
  bool hasCome = false, isNightSkipped = false;
  bool isBeingMade = false;  // the screen of the one that comes
  int64_t pausedAt = 0;      // seconds since 1970
};

}  // namespace Nuvor::Game
