/*
 * Brings the figures of a store's cooks into line with the posts in its record, one walk at a
 * time.
 */
#include "mall/stores/StoreStaff.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "mall/MallModel.h"
#include "people/PersonManager.h"
#include "people/figures/EntityStoreWorker.h"

namespace Nuvor::Game {

void StoreStaff::CallNext(bool isOnDuty) const {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return;
  for (const auto& [post, workerId] : store->DicWorkerInfo) {
    // A post with worker 0 is empty.
    if (workerId == 0) continue;
    const auto worker = PersonManager::GetEntityStoreWorker(workerId);
    if (!worker) {
      PersonManager::CreatStoreWorkerEntity(workerId);
    } else if (worker->StoreId != storeId || worker->PosId != post) {
      // Someone moved to another store or post gets the new place and is set there directly. This
      // goes before the check of duty, which would otherwise send him off with his old post.
      worker->RefreshSettleInfo(storeId, post);
      worker->SetWorkPosNow(isOnDuty);
    } else if (worker->HasFlag(EntityFlag::onDuty) != isOnDuty) {
      // The return lets one cook set out per call, so they come and go one after another. New and
      // moved figures don't end the loop.
      return worker->NotifyDuty(isOnDuty);
    }
  }
}

void StoreStaff::PutDown() const {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return;
  for (const auto& [post, workerId] : store->DicWorkerInfo) {
    if (const auto worker = PersonManager::GetEntityStoreWorker(workerId)) worker->PutDown();
  }
}

bool StoreStaff::IsAnyThere() const {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  // It isn't enough to be hired: the figure must exist and be in the Product state. An unknown
  // store has nobody.
  return store && std::ranges::any_of(store->DicWorkerInfo, [](const auto& entry) {
           const auto worker = PersonManager::GetEntityStoreWorker(entry.second);
           return worker && worker->IsIn(StateType::Product);
         });
}

}  // namespace Nuvor::Game
