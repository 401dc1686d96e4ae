#pragma once

#include "core/events/MallEvents.h"
#include "core/wallet/PriceButton.h"
#include "mall/stores/UINewStoreView.h"
#include "mall/stores/UIStoreFastBuildView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Asks whether a store shall be built, and whether that shall go faster.
class StoreBuilding : public Engine::Referable {
 public:
  void Register();

 private:
  void OnBuild(OpenStoreBuildEvent& event);
  void OnFinish(OpenStoreFastBuildEvent& event);
  void ShowOffer(UINewStoreView& view);
  void ShowProgress(UIStoreFastBuildView& view);

  uint32_t storeId = 0;
  PriceButton buildPrice, finishPrice;
  Framework::Screen<UINewStoreView> offer{eVIEW_ID::NEWSTORE_VIEW};
  Framework::Screen<UIStoreFastBuildView> progress{eVIEW_ID::STORE_FAST_BUILD_VIEW};
};

}  // namespace Nuvor::Game
