#pragma once

#include "engine/scene/Object.h"

namespace Nuvor::Game {

// The cat of the food court sits on the parcel that is opened next, and jumps over to another one when that
// happens. After the last one it waits below the table.
class ParcelCat {
 public:
  // Where it belongs now.
  static void Settle(const Engine::Object& mall);

 private:
  static inline Engine::Ref<Engine::Object> seat;  // the last one; none in a new scene
};

}  // namespace Nuvor::Game
