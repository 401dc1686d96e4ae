/*
 * Splits an order's dishes by a store's menu and rebuilds its counts from nothing.
 */
#include "mall/orders/MallOrder.h"

#include "engine/base/Contains.h"

namespace Nuvor::Game {

void MallOrder::Calculate(const std::vector<uint32_t>& storeMenu) {
  orderProduct.clear();
  orderLackProduct.clear();
  dicDisplayItem.Clear();
  dicProductProgress.Clear();
  for (const uint32_t dish : orders) {
    const bool isCooked = Engine::Contains(storeMenu, dish);
    (isCooked ? orderProduct : orderLackProduct).push_back(dish);
    ++dicDisplayItem[dish];
    // Progress returns to 0, so a later call forgets dishes already done.
    dicProductProgress.Set(dish, 0);
  }
}

}  // namespace Nuvor::Game
