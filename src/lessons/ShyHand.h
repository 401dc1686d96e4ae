#pragma once

#include "engine/scene/Component.h"

namespace Nuvor::Game {

// On a hand that the game itself shows: it goes while a lesson speaks, which has a hand of its own.
class ShyHand final : public Engine::Component {
 public:
  void OnFrame() override;
};

}  // namespace Nuvor::Game
