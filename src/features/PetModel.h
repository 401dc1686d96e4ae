#pragma once

#include <cstdint>

namespace Nuvor::Game {

enum class EPetBounsType { Cash, Mood, OffLimit };

// The player's pets. There are none yet.
class PetModel {
 public:
  // A fraction, points, hours.
  static float GetImproveByPet(EPetBounsType) { return 0; }
  static bool BoughtBefor(uint32_t /*petId*/) { return false; }
  static void AddNewPet(uint32_t /*petId*/) {}
};

}  // namespace Nuvor::Game
