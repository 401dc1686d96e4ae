#pragma once

#include <cstdint>

#include "people/EntityPerson.h"

namespace Nuvor::Game {

class StoreEntity;

// A cook in a store of the mall. Between his hours, and without a post, he is out of sight.
class EntityStoreWorker final : public EntityPerson {
 public:
  explicit EntityStoreWorker(uint32_t workerId)
      : EntityPerson(Game::EntityType::StoreWorker), WorkerId(workerId) {}

  const uint32_t WorkerId;  // tShopworker id
  uint32_t StoreId = 0;     // 0: none
  uint32_t PosId = 0;       // his post there, from 0
  uint32_t MenuId = 0;      // the dish that he cooks, 0 for none
  float MenuDone = 0;       // how far that is, 0 to 1

  // His post from now on.
  void RefreshSettleInfo(uint32_t storeId, uint32_t posId);
  // Is there, or away, at once.
  void SetWorkPosNow(bool onduty);
  // His hours begin or end: he comes, or goes.
  void NotifyDuty(bool onduty);

  void NotifyEmptyTalkPop();

  // --- For the state in which he cooks

  Engine::Ref<StoreEntity> Store() const;
  // Leaves his dish to the others.
  void PutDown();
  bool LooksRight() const { return StoreWorkFace.x > 0; }

 protected:
  void OnInit() override;
  void OnUpdate(float seconds) override;

 private:
  void SetOut();
  void Reach();

  Engine::Vector3 StoreWorkPos{0, 0, 0}, StoreWorkFace{0, 0, 0};
  bool isGoingHome = false;
};

}  // namespace Nuvor::Game
