#pragma once

#include <cstdint>

namespace Nuvor::Game {

// Chats on the player's phone that begin when something has happened. Nobody writes yet.
class ChatEventManager {
 public:
  // With the id of the company, car, building, contact or house, or the number of stars.
  enum Trigger {
    CompanySettled,
    TopLevelReached,
    CarBought = 3,
    BuildingEntered,
    StarsGained,
    ContactOpened,
    HouseBought
  };
  static void ConditionToStart(Trigger /*type*/, uint32_t /*data*/) {}
};

}  // namespace Nuvor::Game
