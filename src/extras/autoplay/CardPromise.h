#pragma once

#include <cstdint>

namespace Nuvor::Game {

// What the card of a room's panel says that a purchase brings. Players plan with these numbers, so the player
// by script holds the game to them.
class CardPromise {
 public:
  CardPromise();  // of the card that shows now

  // False when it has no price, too.
  bool CostsAtMost(int64_t cash) const { return price > 0 && price <= cash; }
  // Once it is bought. Throws StepFailed when something else has happened.
  void ExpectKept() const;

 private:
  // What the house has, or gains.
  struct Figures {
    int64_t rent = 0, stars = 0, power = 0;
  };
  static Figures Now();

  Figures before, promised;
  int64_t price = 0;
};

}  // namespace Nuvor::Game
