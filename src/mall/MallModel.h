#pragma once

#include <algorithm>
#include <cstdint>
#include <utility>
#include <vector>

#include "engine/base/Vector.h"

namespace Nuvor::Game {

// The stores on the ground floor. There are none yet.
class MallModel {
 public:
  static int32_t StoreCount() { return 0; }  // that the player owns
  static bool BoughtWorkerBefor(uint32_t /*id*/) { return false; }
  static void AddWorker(uint32_t /*id*/) {}
  // Orders are taken by themselves for so many seconds more.
  static void SetAutoReciveByShop(int32_t /*seconds*/) {}

  // Dishes that a company has ordered from a store.
  struct OrderInfo {
    uint32_t orderUId = 0;
    std::vector<uint32_t> orderProduct;  // tMenu ids of those that the store cooks
    // Number of the rack that they lie on, and where the courier put them
    std::pair<int32_t, Engine::Vector3> takeOutRackInfo{0, {}};
  };
  static inline std::vector<OrderInfo> ListOrders;
  // Null when it isn't known.
  static const OrderInfo* GetOrderInfo(uint32_t orderId) {
    const auto found = std::ranges::find(ListOrders, orderId, &OrderInfo::orderUId);
    return found == ListOrders.end() ? nullptr : &*found;
  }
};

}  // namespace Nuvor::Game
