#pragma once

#include <cstdint>

namespace Nuvor::Game {

// Where pets live. Whoever is in the way strolls about from then on.
class PetMoves {
 public:
  static bool LivesIn(uint32_t petId, uint32_t storeId);
  static void Settle(uint32_t petId, uint32_t storeId, uint32_t place);
};

}  // namespace Nuvor::Game
