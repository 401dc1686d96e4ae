#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/motion/Route.h"
#include "mall/stores/StoreEntity.h"

namespace Nuvor::Game {

// The stores of the present building, by tStoretype id.
class StoreManager {
 public:
  // Every frame, as soon as the scene stands and everybody may come.
  static void OnUpdate();
  // It is left.
  static void OnRelease();

  static inline Engine::OrderedMap<uint32_t, std::unique_ptr<StoreEntity>> DicStore;
  static Engine::Ref<StoreEntity> GetStoreEntity(uint32_t storeId);
  // Those that are open.
  static std::vector<uint32_t> SortStoreIdByTime();

  // --- Building. Whoever calls has taken the money.

  static void NotifyBuildStoreStart(uint32_t storeId);
  static void NotifyBuildStoreEnd(uint32_t storeId);
  // Once a second: shows how far they are, and opens those whose time has come.
  static void RefreshBuildingInfo();

  // What hangs over the stores follows the player's wallet and the other stores.
  static void RefreshEntityUI();

  // The very first order comes.
  static void NotifyStoreOrderByGuide();

  // --- How fast they cook

  static float GetProductSpeedUpByAd();               // percent more in all stores
  static float GetProductDeBufVal(uint32_t storeId);  // share less, for a troublemaker before the store
  static void SetNegativeNpcUId(uint32_t storeId, uint32_t npcuid);  // 0: he has gone

  // On which people walk in the mall, by EStorePath. None where the scene has no such way.
  static Engine::Ref<Engine::Route> GetPath(int32_t storePath);

 private:
  static void Init();
};

}  // namespace Nuvor::Game
