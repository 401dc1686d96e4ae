/*
 * Keeps couriers in the order in which they came and gives each a place by his index. Those who
 * leave are taken out at once, but the others move only at the next RefreshQueuePos.
 */
#include "mall/orders/StoreQueue.h"

#include <algorithm>

#include "people/PersonManager.h"
#include "people/figures/EntityDelivery.h"

namespace Nuvor::Game {

using Engine::Vector3;

Vector3 StoreQueue::PlaceOf(size_t index) const {
  const int32_t last = places ? places->ChildCount() - 1 : -1;
  if (last < 0 || !PersonManager::DeliveryTrans) return Vector3(0);
  const auto place = places->Child(std::min(static_cast<int32_t>(index), last));
  return PersonManager::DeliveryTrans->ToLocal(place->WorldPosition());
}

Vector3 StoreQueue::GetQueuePos(EntityDelivery& courier) {
  if (std::ranges::find(couriers, &courier, &Engine::Ref<EntityDelivery>::Get) == couriers.end())
    couriers.push_back(courier);
  courier.QueueIndex = static_cast<int32_t>(couriers.size()) - 1;
  return PlaceOf(couriers.size() - 1);
}

void StoreQueue::RemoveQueue(EntityDelivery& courier) {
  std::erase_if(couriers, [&](const auto& waiting) { return waiting.Get() == &courier; });
  courier.QueueIndex = -1;
}

void StoreQueue::RefreshQueuePos() {
  // References that have become empty go first, so that the loop can use each courier and the
  // indexes close up behind them.
  std::erase_if(couriers, [](const auto& waiting) { return !waiting; });
  for (size_t i = 0; i < couriers.size(); ++i) {
    // Whoever stands right isn't sent again. With three couriers, when the first leaves, 1 and 2
    // become 0 and 1.
    if (std::cmp_equal(couriers[i]->QueueIndex, i)) continue;
    couriers[i]->QueueIndex = static_cast<int32_t>(i);
    couriers[i]->NotifyMoveLocalPos(PlaceOf(i));
  }
}

}  // namespace Nuvor::Game
