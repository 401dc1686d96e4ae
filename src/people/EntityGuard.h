#pragma once

#include "people/Stroller.h"

namespace Nuvor::Game {

// Keeps an eye on the house, and greets people.
class EntityGuard final : public Stroller {
 public:
  EntityGuard() : Stroller(Game::EntityType::Guard) {
    idleAni = "patrol";
    walkAni = "security_walk";
  }
};

}  // namespace Nuvor::Game
