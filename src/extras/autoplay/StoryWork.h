#pragma once

namespace Nuvor::Game {

// What a player by script does for employees who have something on their mind. Each answers whether there was
// anything to do.
class StoryWork {
 public:
  static bool Listen();
  static bool TakeThanks();
};

}  // namespace Nuvor::Game
