/*
 * Works out how long a store needs for an order by handing its dishes to simulated cooks, each
 * with a speed from Speed and dish times from OfDish.
 */
#include "mall/orders/CookingTime.h"

#include <algorithm>
#include <vector>

#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {

float CookingTime::OfDish(const MallOrder& order, uint32_t dish) {
  constexpr float ofFirstOrder = 5;
  const auto* const row = Table<Tables::tMenu>::FindItemByID(dish);
  // A dish without a row takes no time.
  return order.guideOrder ? ofFirstOrder : row ? static_cast<float>(row->cookTime) : 0;
}

float CookingTime::Speed(const MallOrder& order, uint32_t workerId) {
  if (order.guideOrder) return 1;
  const auto* const worker = Table<Tables::tShopworker>::FindItemByID(workerId);
  const StoreData* const store = The<MallModel>().GetStoreData(order.storeId);
  const Tables::tStorelevel* const level = store ? store->StorelevelConfig() : nullptr;
  const int32_t percent = 100 + (worker ? worker->cookingSpeed : 0) + (level ? level->speedRate : 0);
  const float speed = (StoreManager::GetProductSpeedUpByAd() + static_cast<float>(percent)) / 100;
  // The ad bonus is in percent, the hindrance in units of speed: (50 + 130) / 100 = 1.8, less 0.3,
  // gives 1.5.
  return std::max(speed - StoreManager::GetProductDeBufVal(order.storeId), 0.0f);
}

// Whoever is free first takes the next dish.
float CookingTime::OfOrder(const MallOrder& order) {
  struct Cook {
    float speed, busyUntil = 0;
  };
  std::vector<Cook> cooks;
  if (const StoreData* const store = The<MallModel>().GetStoreData(order.storeId)) {
    for (const auto& [post, workerId] : store->DicWorkerInfo) {
      const float speed = workerId == 0 ? 0 : Speed(order, workerId);
      // A cook at speed 0 is left out, which keeps the division below from dividing by zero.
      if (speed > 0) cooks.push_back({speed});
    }
  }
  if (cooks.empty()) cooks.push_back({1});
  for (const uint32_t dish : order.orderProduct) {
    // Must be a reference, so that the time is added to the cook in the list. Dishes of 10, 4 and
    // 4 s with two cooks at speed 1 end at 10 and 8, so the order takes 10.
    Cook& next = *std::ranges::min_element(cooks, {}, &Cook::busyUntil);
    next.busyUntil += OfDish(order, dish) / next.speed;
  }
  return std::ranges::max_element(cooks, {}, &Cook::busyUntil)->busyUntil;
}

}  // namespace Nuvor::Game
