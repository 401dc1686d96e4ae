#pragma once

namespace Nuvor::Game {

// Where the game itself begins, behind the loading screen.
class Entry {
 public:
  static void Start();
};

}  // namespace Nuvor::Game
