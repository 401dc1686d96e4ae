/*
 * Holds a price factor per store in memory, while the money that waits is kept in the store's own
 * record. RefreshStoreIncomeBuf works the factor out from level, workers and pets, and
 * GetStoreIncomeBuf just looks it up, so a refresh has to come first. AddOrderIncome lets the
 * money grow and TakeOrderTotalIncome empties it.
 */
#include "mall/StoreIncome.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "mall/MallModel.h"

namespace Nuvor::Game {

float StoreIncome::GetStoreIncomeBuf(uint32_t storeId) const {
  const float* const factor = incomeBuf.Find(storeId);
  // 0 tells that no factor has been worked out for this store; a refreshed one is at least 1.
  return factor ? *factor : 0;
}

void StoreIncome::RefreshStoreIncomeBuf(uint32_t storeId) {
  int32_t percent = 0;
  const MallModel& mall = The<MallModel>();
  if (const StoreData* const store = mall.GetStoreData(storeId)) {
    if (const Tables::tStorelevel* const level = store->StorelevelConfig()) percent = level->incomeRate;
    percent += mall.SumOfWorkers(storeId, &Tables::tShopworker::incomeUP);
    percent += mall.PetBonus(storeId, EnumDefine::ValueProperty::OrderEnhance);
  }
  // Rates of 10, 15 and 5 make 30 percent, so 1.3. A negative sum counts as 0.
  incomeBuf.Set(storeId, 1 + static_cast<float>(std::max(percent, 0)) / 100);
}

// Dishes follow the rent of the house, so the limit does, too: it leaves room for about ten orders.
bool StoreIncome::IsFull(uint32_t storeId) const {
  constexpr int64_t payments = 40;
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  const Tables::tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (!row) return false;
  // A total rent of 500 gives 20000, which replaces an incomeLimit of 8000.
  const int64_t limit = std::max<int64_t>(row->incomeLimit, payments * The<FloorModel>().GetTotalRent());
  return store->OrderCanTakeTotalIncome >= limit;
}

void StoreIncome::AddOrderIncome(uint32_t storeId, uint32_t incomeVal, uint32_t maxVal) {
  StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return;
  // Summed in 64 bits, because 32 could wrap around before the cap is applied.
  const uint64_t sum = uint64_t{store->OrderCanTakeTotalIncome} + incomeVal;
  store->OrderCanTakeTotalIncome = static_cast<uint32_t>(std::min<uint64_t>(sum, maxVal));
  The<MallData>().SaveData();
}

void StoreIncome::TakeOrderTotalIncome(uint32_t storeId) {
  StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return;
  // Emptied before the orders are told, so they find the store without its old money.
  store->OrderCanTakeTotalIncome = 0;
  The<MallModel>().orders.NotifyFetched(storeId);
  The<MallModel>().orders.ReciveStoreOldOrder(storeId);
  The<MallData>().ClickIncomeGuide = true;
  The<MallData>().SaveData();
}

}  // namespace Nuvor::Game
