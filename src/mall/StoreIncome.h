#pragma once

#include <cstdint>

#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// What a store makes of the price of a dish (MallOrders::PriceOf), and the money that waits there.
class StoreIncome {
 public:
  // Factor of all prices. Renewed when workers, pets or the level change, and by who feeds a pet there.
  float GetStoreIncomeBuf(uint32_t storeId) const;
  void RefreshStoreIncomeBuf(uint32_t storeId);
  // It takes no more orders until the player has fetched its money.
  bool IsFull(uint32_t storeId) const;
  void AddOrderIncome(uint32_t storeId, uint32_t incomeVal, uint32_t maxVal);
  void TakeOrderTotalIncome(uint32_t storeId);

 private:
  Engine::OrderedMap<uint32_t, float> incomeBuf;
};

}  // namespace Nuvor::Game
