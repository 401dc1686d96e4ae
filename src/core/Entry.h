#pragma once

namespace Nuvor::Game {

// Where the game itself begins, behind the loading screen.
class Entry {
 public:
  // Makes all components of the game known to templates. Before the first of them is read.
  static void RegisterClasses();

  static void Start();
};

}  // namespace Nuvor::Game
