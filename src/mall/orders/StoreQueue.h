#pragma once

#include <vector>

#include "engine/scene/Object.h"

namespace Nuvor::Game {

class EntityDelivery;

// Couriers who wait before a store until their orders are done.
class StoreQueue {
 public:
  // Its children are places to stand, the head of the queue first. Whoever comes later shares the last one.
  explicit StoreQueue(Engine::Ref<Engine::Object> places) : places(places) {}

  // He joins the others. Where to stand, as seen from PersonManager::DeliveryTrans.
  Engine::Vector3 GetQueuePos(EntityDelivery& courier);
  void RemoveQueue(EntityDelivery& courier);
  // Once a second: where somebody has left, the others move up.
  void RefreshQueuePos();

 private:
  Engine::Vector3 PlaceOf(size_t index) const;

  Engine::Ref<Engine::Object> places;
  std::vector<Engine::Ref<EntityDelivery>> couriers;
};

}  // namespace Nuvor::Game
