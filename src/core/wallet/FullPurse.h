#pragma once

#include "engine/base/Delegate.h"

namespace Nuvor::Game {

// The purse holds only so much cash; the bank has larger ones.
class FullPurse {
 public:
  static bool IsFull();
  static void GoToBank();
  // For cash that has no room: leads to the bank, and meanwhile the cash waits where it is. Whoever really
  // wants to can give it up.
  static void OfferGivingUp(Engine::Delegate<void()> giveUp);
};

}  // namespace Nuvor::Game
