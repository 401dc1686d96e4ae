#pragma once

#include "core/events/MallEvents.h"
#include "people/figures/Stroller.h"

namespace Nuvor::Game {

// Keeps an eye on the house, and greets people. When somebody makes trouble in the mall he hurries.
class EntityGuard final : public Stroller {
 public:
  EntityGuard() : Stroller(Game::EntityType::Guard) {
    idleAni = "patrol";
    walkAni = "security_walk";
  }
  void OnRelease() override;

 protected:
  void OnInit() override;

 private:
  void OnCall(CallGuardEvent&) { Hurry(); }
};

}  // namespace Nuvor::Game
