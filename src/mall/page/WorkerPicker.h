#pragma once

#include <vector>

#include "core/events/MallEvents.h"
#include "mall/page/UIStoreWorkerSettleView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Puts somebody at a post of a store.
class WorkerPicker : public Engine::Referable {
 public:
  void Register();

  // Everybody there is, tShopworker ids: first those who are free, then those at work, then those who don't
  // work for the player.
  static std::vector<uint32_t> Workers();
  // The player is told why it can't be done.
  static bool Settle(uint32_t storeId, uint32_t post, uint32_t workerId);

 private:
  // What the player is told then; 0: it can be done.
  static uint32_t Obstacle(uint32_t storeId, uint32_t post, uint32_t workerId);
  void Choose(uint32_t workerId);

  void OnOpen(OpenWorkerSettleEvent& event);
  void Init(UIStoreWorkerSettleView& view);
  static void ShowWhereToGet(uint32_t workerId);
  static Framework::ResidentPicker::Resident Describe(uint32_t workerId);

  uint32_t storeId = 0, post = 0;
  Framework::Screen<UIStoreWorkerSettleView> screen{
      eVIEW_ID::WORKER_SETTLE_VIEW, {}, [this](UIStoreWorkerSettleView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
