#pragma once

#include <cstdint>
#include <vector>

namespace Nuvor::Game {

// What pets have found goes to the merge board.
class PetGifts {
 public:
  static int32_t CountInStore(uint32_t storeId);  // of all who live there

  struct Taken {
    std::vector<uint32_t> kinds;  // tIngredient ids
    bool isAll = true;            // what has no room on the board waits on
  };
  static Taken Claim(uint32_t petId);
  static Taken ClaimInStore(uint32_t storeId);
  // Tells the player where they are now.
  static void Tell(const Taken& taken);
};

}  // namespace Nuvor::Game
