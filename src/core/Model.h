#pragma once

#include "engine/base/Ref.h"

namespace Nuvor::Game {

class GamePlayer;

// Base of every feature's model: what the feature knows of the player. Made with the player, in a fixed
// order; later models don't exist yet in the constructor.
class Model : public Engine::Referable {
 public:
  explicit Model(GamePlayer& player) : player(player) {}
  // Right after the constructor.
  virtual void RegisterProcessors() {}
  virtual void Cleanup() {}

 protected:
  GamePlayer& player;
};

}  // namespace Nuvor::Game
