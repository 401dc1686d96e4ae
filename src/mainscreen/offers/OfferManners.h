#pragma once

#include "core/events/ClockEvents.h"
#include "mainscreen/offers/Offer.h"

namespace Nuvor::Game {

// Offers that nobody asked for come once in a visit at most, and never into something that the player enjoys.
class OfferManners : public Engine::Referable {
 public:
  void Register();
  // Every second of play.
  void Count();

  // Whether the player has settled in, listens to nobody, and isn't busy or buying already.
  static bool IsCalm(Occasion occasion);
  bool MayCome() const { return !hasCome && !isNightSkipped && sinceJoy >= minute; }
  // One comes now. For a moment nobody can tap it: the finger was on its way to something else.
  void NoteOffer();

 private:
  static constexpr int32_t minute = 60;

  void OnJoy() { sinceJoy = 0; }
  void OnNight(SkipNightEvent&) { isNightSkipped = true; }
  void OnDay() { isNightSkipped = false; }

  int32_t sinceJoy = minute;  // seconds
  bool hasCome = false, isNightSkipped = false;
  int64_t lastSeen = 0;  // the player; seconds since 1970
};

}  // namespace Nuvor::Game
