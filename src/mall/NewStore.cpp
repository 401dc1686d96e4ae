/*
 * Pays for the two steps of a new store, the start of building and the early opening. Both methods
 * look the store up through Find with the state their step starts from, and StoreManager is told
 * after the payment has gone through.
 */
#include "mall/NewStore.h"

#include "building/newroom/BuildTimer.h"
#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {

StoreData* NewStore::Find(uint32_t storeId, StoreState state) {
  StoreData* const store = The<MallModel>().GetStoreData(storeId);
  return store && store->StoreState == state && StoreManager::GetStoreEntity(storeId) ? store : nullptr;
}

bool NewStore::Build(uint32_t storeId) {
  const StoreData* const store = Find(storeId, StoreState::Locked);
  const Tables::tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (!row || !BagController::TryPurchase(EPurchaseWay::NewStore, row->buildingcost[0], row->buildingcost[1]))
    return false;
  StoreManager::NotifyBuildStoreStart(storeId);
  return true;
}

bool NewStore::Finish(uint32_t storeId) {
  const StoreData* const store = Find(storeId, StoreState::Building);
  // A missing store gives cost 0 as well, so the test below asks for the store first. A cost of 0
  // skips the purchase and opens the store free.
  const uint32_t cost = store ? BuildTimer::FinishCost(store->BuildTime) : 0;
  if (!store || (cost > 0 && !BagController::TryPurchase(EPurchaseWay::StoreFastBuild,
                                                         BagController::id_SOURCE_DIAMOND, cost)))
    return false;
  StoreManager::NotifyBuildStoreEnd(storeId);
  return true;
}

}  // namespace Nuvor::Game
