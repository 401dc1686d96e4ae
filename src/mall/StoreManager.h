#pragma once

#include <cstdint>

#include "engine/motion/Route.h"

namespace Nuvor::Game {

// A store as it stands in the scene.
class StoreEntity : public Engine::Referable {
 public:
  Engine::Vector3 GetFocusPos() const { return {0, 0, 0}; }  // where the view goes
};

// All stores of the scene. There are none yet.
class StoreManager {
 public:
  static Engine::Ref<StoreEntity> GetStoreEntity(uint32_t /*storeId*/) { return nullptr; }
  // On which people walk in the mall, by number.
  static Engine::Ref<Engine::Route> GetPath(int32_t /*storePath*/) { return nullptr; }
};

}  // namespace Nuvor::Game
