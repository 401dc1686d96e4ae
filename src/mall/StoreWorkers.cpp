/*
 * Manages the workers the player has and the posts they hold. DicWorkerInfo of a store leads from
 * post to worker, with 0 for nobody, and the settle state of the worker leads back, so settling
 * and removing write both. TellWorkers follows with saving, a new income factor and the event.
 * ListDutyState holds the posts that are open, and SumOfWorkers adds up a table column for income
 * and cooking speed.
 */
#include "mall/StoreWorkers.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/MallEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Contains.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Engine::Contains, Framework::LanguageUtility;
using Tables::tShopworker, Tables::tStorelevel, Tables::tStoretype;

void StoreWorkers::AddWorker(uint32_t workerId) {
  if (BoughtWorkerBefor(workerId)) return;
  // Indexing creates the record, and its mere presence is what BoughtWorkerBefor takes for
  // ownership.
  The<MallData>().DicWorker[workerId].Id = workerId;
  The<MallData>().SaveData(true);
}

bool StoreWorkers::BoughtWorkerBefor(uint32_t workerId) const {
  return The<MallData>().DicWorker.Contains(workerId);
}

StoreWorkerData* StoreWorkers::GetStoreWorkerData(uint32_t workerId) const {
  return The<MallData>().DicWorker.Find(workerId);
}

void StoreWorkers::TellWorkers(uint32_t storeId) {
  The<MallData>().SaveData();
  The<MallModel>().RefreshStoreIncomeBuf(storeId);
  Framework::EventEmitter::Emit(RefreshStoreWorkerEvent{.storeId = storeId});
}

void StoreWorkers::SettleWorker(uint32_t storeId, uint32_t workerId, uint32_t posId) {
  StoreData* const store = The<MallModel>().GetStoreData(storeId);
  StoreWorkerData* const worker = GetStoreWorkerData(workerId);
  if (!store || !worker) return;
  // Neither the worker who was at this post nor the newcomer's old post is cleared here.
  // WorkerPicker::Settle removes both beforehand.
  store->DicWorkerInfo.Set(posId, workerId);
  worker->SetSettleState(storeId, posId);
  TellWorkers(storeId);
  // Comes last, so the old orders meet the worker at the post and the renewed income factor.
  The<MallModel>().orders.ReciveStoreOldOrder(storeId);
}

void StoreWorkers::RemoveSettleWorker(uint32_t storeId, uint32_t workerId, uint32_t posId) {
  StoreData* const store = The<MallModel>().GetStoreData(storeId);
  StoreWorkerData* const worker = GetStoreWorkerData(workerId);
  if (!store || !worker) return;
  // Written as 0 and not erased, since HasEmptyDutyPos wants an entry for a free post.
  store->DicWorkerInfo.Set(posId, 0);
  worker->SetSettleState(0, 0);
  TellWorkers(storeId);
}

int32_t StoreWorkers::GetStoreWorkerNum(uint32_t storeId) const {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return 0;
  return static_cast<int32_t>(
      std::ranges::count_if(store->DicWorkerInfo, [](const auto& entry) { return entry.second != 0; }));
}

void StoreWorkers::UnLockDutyPos(uint32_t storeId) {
  StoreData* const store = The<MallModel>().GetStoreData(storeId);
  const tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (!row) return;
  const size_t before = store->ListDutyState.size();
  for (uint32_t post = 0; post < row->shopworkerUnlockstar.size(); ++post) {
    // With needs of 0, 20 and 50, a player with 30 stars opens posts 0 and 1. Posts listed before
    // aren't added twice, and none is closed here when stars are fewer.
    if (BagController::GetStarNum() >= row->shopworkerUnlockstar[post] &&
        !Contains(store->ListDutyState, post))
      store->ListDutyState.push_back(post);
  }
  // Without a new post there is nothing to save or to tell.
  if (store->ListDutyState.size() != before) TellWorkers(storeId);
}

int32_t StoreWorkers::HasEmptyDutyPos(uint32_t storeId) const {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return -1;
  // The size of the list is the bound, not its entries, so this relies on posts opening from 0
  // upward without gaps. With two open, posts 0 and 1 are looked at.
  for (uint32_t post = 0; post < store->ListDutyState.size(); ++post) {
    const uint32_t* const worker = store->DicWorkerInfo.Find(post);
    if (worker && *worker == 0) return static_cast<int32_t>(post);
  }
  return -1;
}

int32_t StoreWorkers::SumOfWorkers(uint32_t storeId, int32_t tShopworker::*column) const {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  int32_t sum = 0;
  if (!store) return sum;
  for (const auto& [post, worker] : store->DicWorkerInfo) {
    // An id without a row in the table adds nothing to the sum.
    if (const auto* const row = Table<tShopworker>::FindItemByID(worker)) sum += row->*column;
  }
  return sum;
}

float StoreWorkers::HasProductBufByStoreWorker(uint32_t storeId) const {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return 0;
  const tStorelevel* const level = store->StorelevelConfig();
  // A level rate of 10 and two cooks with 15 and 20 give 45. It is the plain percentage, not a
  // factor like the one for income.
  return static_cast<float>((level ? level->speedRate : 0) +
                            SumOfWorkers(storeId, &tShopworker::cookingSpeed));
}

std::string StoreWorkers::GetWorkerBufDisplayString(const tShopworker& worker) {
  const auto text = static_cast<uint32_t>(worker.incomedes);
  if (worker.incometype == EnumDefine::ValueProperty::OrderEnhance)
    return LanguageUtility::ToWords(text, worker.incomeUP);
  if (worker.incometype == EnumDefine::ValueProperty::CookingSpeed)
    return LanguageUtility::ToWords(text, worker.cookingSpeed);
  return "";
}

}  // namespace Nuvor::Game
