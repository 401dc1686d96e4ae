#pragma once

#include <cstdint>
#include <memory>

#include "engine/base/OrderedMap.h"
#include "engine/motion/Route.h"

namespace Nuvor::Game {

// A store as it stands in the scene.
class StoreEntity : public Engine::Referable {
 public:
  uint32_t CurOrderId = 0;  // being cooked; 0: none
  void NotifyProductByOrderId(uint32_t orderId) { CurOrderId = orderId; }
  // Above the store it says that an order waits. It doesn't yet.
  void SetOrderState(bool /*value*/) {}

  Engine::Vector3 GetFocusPos() const { return {0, 0, 0}; }  // where the view goes
};

// All stores of the scene. There are none yet.
class StoreManager {
 public:
  static inline Engine::OrderedMap<uint32_t, std::unique_ptr<StoreEntity>> DicStore;
  static Engine::Ref<StoreEntity> GetStoreEntity(uint32_t storeId) {
    const auto* const store = DicStore.Find(storeId);
    return store ? store->get() : nullptr;
  }
  // The very first order comes.
  static void NotifyStoreOrderByGuide() {}
  static inline bool IsCreateWa = false;  // the frog is there
  // On which people walk in the mall, by number.
  static Engine::Ref<Engine::Route> GetPath(int32_t /*storePath*/) { return nullptr; }
};

}  // namespace Nuvor::Game
