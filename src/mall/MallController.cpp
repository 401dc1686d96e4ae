/*
 * Ties the mall to the events and the clock of the game. Once the models are there, a steady
 * update refreshes the buildings and ends overdue orders about once a second. Changes of the
 * wallet go straight to the looks of the stores: cash touches only the level info, while stars can
 * also open posts and change the order totals.
 */
#include "mall/MallController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/wallet/BagController.h"
#include "engine/scene/Nodes.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LoopAdaptor;

void MallController::RegisterClasses() {
  Engine::TemplateUses::Add<StoreLabels>("Model/scene/Prefab/Store/Labels");
}

void MallController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&MallController::OnModels>(this);
  EventEmitter::Register<&MallController::OnItems>(this);
  EventEmitter::Register<&MallController::OnBuilt>(this);
  building.Register();
  page.Register();
  workers.Register();
  tip.Register();
  guests.Register();
}

// The update asks for MallModel, so it joins the loop only with this event.
void MallController::OnModels(GetModelEvent&) {
  Framework::GlobalAdaptor::loopAdaptor().update.Add(
      LoopAdaptor::List::Handler::Make<&MallController::OnUpdate>(this));
}

void MallController::OnUpdate(LoopAdaptor&) {
  const double now = Framework::TimerMgr::RealtimeSinceStartup();
  // A long stall isn't made up for: after 10.0 a frame at 14.3 does the work once, and the next is
  // due at 15.3.
  if (now - lastSecond < 1) return;
  lastSecond = now;
  StoreManager::RefreshBuildingInfo();
  The<MallModel>().orders.OrderTimeOverLogic();
}

void MallController::OnItems(BagItemNumChangeEvent& event) {
  const bool isStar = event.id == BagController::id_SOURCE_STAR;
  if (!isStar && event.id != BagController::id_SOURCE_CASH) return;
  for (auto& [id, store] : StoreManager::DicStore) {
    if (!isStar) {
      store->look.RefreshLvlInfo();
      continue;
    }
    // Posts open before the refresh, so that the new look can show them.
    if (The<MallModel>().GetStoreData(id)->StoreState == StoreState::Open) The<MallModel>().UnLockDutyPos(id);
    store->look.Refresh();
  }
  if (isStar) OnRefreshOrderTotal();
}

void MallController::OnRefreshOrderTotal() {
  for (auto& [id, store] : StoreManager::DicStore) store->orders.OnRefreshOrderTotal();
}

template std::shared_ptr<Controller> Features::NewController<MallController>();
template void Features::AddClasses<MallController>();

}  // namespace Nuvor::Game
