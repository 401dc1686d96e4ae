#pragma once

#include <string>
#include <vector>

#include "core/RewardItem.h"
#include "engine/base/Delegate.h"

namespace Nuvor::Game {

// The purse holds only so much cash: what tWealthLimit says for the level of the player's bank account.
class FullPurse {
 public:
  static bool IsFull();
  // For whoever may buy them: what becomes of the rent when they bring so much cash that no more has room.
  // Empty when they don't.
  static std::string WarningOf(const std::vector<RewardItem>& goods);
  static void GoToBank();
  // To be asked before cash is paid. When there is no room it answers true, and leads the player to the bank;
  // meanwhile the cash waits where it is. Whoever really wants to can give it up.
  static bool AsksFirst(Engine::Delegate<void()> giveUp);
};

}  // namespace Nuvor::Game
