#pragma once

#include "core/events/MallEvents.h"
#include "core/events/WalletEvents.h"
#include "foundation/events/StartEvents.h"
#include "foundation/loop/LoopAdaptor.h"
#include "foundation/systems/Controller.h"
#include "mall/guests/MallGuests.h"
#include "mall/page/StorePage.h"
#include "mall/page/WorkerPicker.h"
#include "mall/page/WorkerTip.h"
#include "mall/stores/StoreBuilding.h"

namespace Nuvor::Game {

// Keeps the stores going: they open in time, what nobody cooks in time is over, and they follow the wallet.
class MallController final : public Controller {
 public:
  // Makes known what its templates name.
  static void RegisterClasses();

  void OnRegisterPersistentEvent() override;

 private:
  void OnModels(GetModelEvent&);
  void OnUpdate(Framework::LoopAdaptor&);
  void OnItems(BagItemNumChangeEvent& event);
  void OnBuilt(StoreBuildEndEvent&) { OnRefreshOrderTotal(); }
  static void OnRefreshOrderTotal();

  double lastSecond = 0;
  StoreBuilding building;
  StorePage page;
  WorkerPicker workers;
  WorkerTip tip;
  MallGuests guests;
};

}  // namespace Nuvor::Game
