#pragma once

#include "engine/base/Delegate.h"

namespace Nuvor::Game {

// The purse holds only so much cash; the bank makes it larger.
class FullPurse {
 public:
  static bool IsFull();
  // Asks whether the player does without the cash that has no room. Otherwise it waits where it is.
  static void OfferGivingUp(Engine::Delegate<void()> giveUp);
};

}  // namespace Nuvor::Game
