#pragma once

namespace Nuvor::Game {

// The music of the place where the player is: the house by day, in the evening, the food court or the map.
class HouseMusic {
 public:
  // Once a second.
  static void Follow();
};

}  // namespace Nuvor::Game
