#pragma once

#include <cstdint>

namespace Nuvor::Game {

// The stores on the ground floor. There are none yet.
class MallModel {
 public:
  static int32_t StoreCount() { return 0; }  // that the player owns
};

}  // namespace Nuvor::Game
