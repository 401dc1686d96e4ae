#pragma once

#include <cstdint>

#include "mall/MallData.h"

namespace Nuvor::Game {

// A store from the first plank to its opening.
class NewStore {
 public:
  // Its record while it stands in the scene and is just that far; else null.
  static StoreData* Find(uint32_t storeId, StoreState state);

  // Pays, and the builders begin; false, and nothing has changed, when it can't be built.
  static bool Build(uint32_t storeId);
  // The same for opening it at once. It costs diamonds while there is time left.
  static bool Finish(uint32_t storeId);
};

}  // namespace Nuvor::Game
