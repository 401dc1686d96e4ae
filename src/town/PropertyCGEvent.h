#pragma once

#include "engine/scene/Component.h"

namespace Nuvor::Game {

// On the scene that celebrates a purchase: tells the game when the player may go on.
class PropertyCGEvent final : public Engine::Component {
 public:
  // Makes it known to templates.
  static void RegisterClasses();

  void NotifyHouseBuy();
  void NotifyCarBuy();
};

}  // namespace Nuvor::Game
