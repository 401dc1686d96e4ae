#pragma once

#include <cstdint>
#include <string>

#include "mall/MallData.h"

namespace Nuvor::Game {

// Who cooks and sells in the stores, by tShopworker id. Their posts count from 0.
class StoreWorkers {
 public:
  void AddWorker(uint32_t workerId);
  bool BoughtWorkerBefor(uint32_t workerId) const;
  StoreWorkerData* GetStoreWorkerData(uint32_t workerId) const;
  void SettleWorker(uint32_t storeId, uint32_t workerId, uint32_t posId);
  void RemoveSettleWorker(uint32_t storeId, uint32_t workerId, uint32_t posId);
  int32_t GetStoreWorkerNum(uint32_t storeId) const;
  // Opens the posts for which the player has the stars.
  void UnLockDutyPos(uint32_t storeId);
  int32_t HasEmptyDutyPos(uint32_t storeId) const;  // -1: none
  // Of its level and all its cooks together, in percent. How fast each of them is: CookingTime::Speed.
  float HasProductBufByStoreWorker(uint32_t storeId) const;
  // A column of tShopworker, over all who work there.
  int32_t SumOfWorkers(uint32_t storeId, int32_t Tables::tShopworker::*column) const;
  // "Store income +15%"; empty for those who only cook.
  static std::string GetWorkerBufDisplayString(const Tables::tShopworker& worker);

 private:
  void TellWorkers(uint32_t storeId);
};

}  // namespace Nuvor::Game
