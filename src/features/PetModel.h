#pragma once

namespace Nuvor::Game {

enum class EPetBounsType { Cash, Mood, OffLimit };

// The player's pets. There are none yet.
class PetModel {
 public:
  // A fraction, points, hours.
  static float GetImproveByPet(EPetBounsType) { return 0; }
};

}  // namespace Nuvor::Game
