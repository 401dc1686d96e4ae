/*
 * Walks him in on his store's path; once there he takes taps, shows the host's button and calls
 * the guard. A tap or being sent away clears his id at the store and walks him out.
 */
#include "people/figures/EntityMallNegativeNpc.h"

#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

// Leg 0 leads in and leg 1 out; -1 if the row or that leg is missing.
int32_t EntityMallNegativeNpc::RouteOf(Leg leg) const {
  const auto* const row = Table<Tables::tStoretype>::FindItemByID(StoreId);
  return row && leg < row->negativePath.size() ? row->negativePath[leg] : -1;
}

void EntityMallNegativeNpc::NotifyInitPosToPoint() {
  Come(RouteOf(In), Then<&EntityMallNegativeNpc::NotifyIdleAndClickAble>(this));
}

void EntityMallNegativeNpc::NotifyIdleAndClickAble() {
  AskForTaps();
  EventEmitter::Emit(HostMallNegativeBtnEvent{.isActive = true});
  EventEmitter::Emit(CallGuardEvent());
}

void EntityMallNegativeNpc::NotifyToLeave() {
  StoreManager::SetNegativeNpcUId(StoreId, 0);
  Leave(RouteOf(Out));
  EventEmitter::Emit(HostMallNegativeBtnEvent{.isActive = false});
}

}  // namespace Nuvor::Game
