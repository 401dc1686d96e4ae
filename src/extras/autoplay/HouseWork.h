#pragma once

#include <cstddef>

namespace Nuvor::Game {

// What a player by script does for the house. Each answers whether there was anything to do.
class HouseWork {
 public:
  static bool Repair();
  static bool ClaimLevels();
  static bool Build();
  static bool FindTenants();
  static bool Furnish();
  static bool FollowGoal(size_t chain);  // of Miss Tang's list, as far as it leads to furniture
};

}  // namespace Nuvor::Game
