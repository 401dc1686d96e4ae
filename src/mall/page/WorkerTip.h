#pragma once

#include "core/events/MallEvents.h"
#include "mall/page/UIStoreWorkerTipView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Explains what a worker or a pet does for its store.
class WorkerTip : public Engine::Referable {
 public:
  void Register();

 private:
  void OnOpen(OpenStoreWorkerTipEvent& event);
  static void ShowWorker(UIStoreWorkerTipView& view, uint32_t workerId);
  static void ShowPet(UIStoreWorkerTipView& view, uint32_t petId);

  Framework::Screen<UIStoreWorkerTipView> screen{eVIEW_ID::STORE_WORKERTIP_VIEW};
};

}  // namespace Nuvor::Game
