#pragma once

#include <cstdint>
#include <string>

#include "people/EntityPerson.h"

namespace Nuvor::Game {

struct MallOrder;
class StoreEntity;

// Brings an order from a store to the rack before its house. He comes by moped, waits at the store until the
// order is done, and is out of sight between two of them.
class EntityDelivery final : public EntityPerson {
 public:
  EntityDelivery() : EntityPerson(Game::EntityType::Delivery) {}

  uint32_t OrderId = 0;     // 0: none
  uint32_t StoredId = 0;    // the store's
  int32_t QueueIndex = -1;  // in its queue, from 0; -1: not there

  void NotifyInitToParkinglot(uint32_t storeId, uint32_t orderId);
  // The queue moves up.
  void NotifyMoveLocalPos(Engine::Vector3 place);

  void OnRelease() override;

 protected:
  void OnInit() override;
  void OnUpdate(float seconds) override;
  void OnLost() override;

 private:
  void WalkToStore();
  void JoinQueue();
  void Wait();
  static bool IsWayFree();
  void LeaveQueue();
  void GiveUp();
  void LeaveStore();
  void NotifyDeliver(MallOrder& order);
  void EnterHouse();
  void CrossYard();
  void NotifyDeliverFinish();
  void NotifyAward(const MallOrder& order) const;
  void ReturnToYard();
  void LeaveHouse();
  void NotifyParkinglotToLeave();

  void NotifyQueueTalkPop();
  void EndFollow() const;

  MallOrder* Order() const;
  Engine::Ref<StoreEntity> Store() const;
  enum Leg : size_t { ToStore, ToDoor, ToCarPark };
  int32_t RouteOf(Leg leg) const;

  std::string targetRoomName;
  int32_t TargetFloor = 1;
  int32_t yardPath = -1;  // between the first house's door and the way to the others
  int32_t rackPath = -1;  // begins at the rack
  float waited = 0;       // seconds at the head of the queue
};

}  // namespace Nuvor::Game
