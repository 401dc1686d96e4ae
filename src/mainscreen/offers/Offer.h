#pragma once

#include "engine/base/Ref.h"

namespace Nuvor::Game {

// What may bring an offer that nobody has asked for. Which one, and when: Offers.h.
enum class Occasion {
  Welcome,         // the player is here, for the first time in a run or after some minutes away
  TrialOver,       // from now on there are adverts again
  Moved,           // into a house for which there is a pack
  StarsReached,    // as many as a pack asks for
  AdvertWatched,   // to its end
  CardEnds,        // the main screen shows, and the month card has a few days left
  HalfHourPlayed,  // today
  BackFromTown,
  ShopOpened
};

// Something that comes by itself, and mostly has a button, too.
class Offer : public Engine::Referable {
 public:
  virtual bool IsOpen() const = 0;
  // Whether it still has something for this player.
  virtual bool MayCome(Occasion occasion) const = 0;
  virtual void Come(Occasion occasion) = 0;
};

}  // namespace Nuvor::Game
