#pragma once

namespace Nuvor::Game {

// Tells the player at once when nothing can be saved, and when that is over.
class SaveWatch {
 public:
  // When the game's texts are there.
  static void Start();
};

}  // namespace Nuvor::Game
