/*
 * Brings a visitor with cash to his place, where he takes taps and the host's button comes on. A
 * tap announces the sum but leaves him standing; he goes when a leave event names him or when he
 * is sent away.
 */
#include "people/figures/EntityMallPositiveNpc.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "foundation/events/EventEmitter.h"
#include "mall/guests/MallNpcEventManager.h"
#include "mall/stores/StorePath.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

void EntityMallPositiveNpc::OnInit() {
  MallVisitor::OnInit();
  EventEmitter::Register<&EntityMallPositiveNpc::OnLeave>(this);
}

void EntityMallPositiveNpc::OnRelease() {
  EventEmitter::Unregister<&EntityMallPositiveNpc::OnLeave>(this);
  MallVisitor::OnRelease();
}

void EntityMallPositiveNpc::NotifyInitPosToPoint() {
  Come(PNpc_InitToPoint, Then<&EntityMallPositiveNpc::NotifyIdleAndClickAble>(this));
}

void EntityMallPositiveNpc::NotifyIdleAndClickAble() {
  AskForTaps();
  EventEmitter::Emit(HostMallPositiveBtnEvent{.isActive = true});
}

void EntityMallPositiveNpc::OnTapped() {
  // Multiplied in 64 bits and then clamped, as the event holds 32 bits without a sign: 5 times a
  // rent of 1000 gives 5000, a negative product 0, a huge one 4294967295.
  const int64_t cash = int64_t{Config.touchDrop} * The<FloorModel>().GetTotalRent();
  EventEmitter::Emit(OpenMallPositiveNpcEvent{
      .entityUID = UId, .count = static_cast<uint32_t>(std::clamp<int64_t>(cash, 0, UINT32_MAX))});
}

void EntityMallPositiveNpc::NotifyToLeavve() {
  MallNpcEventManager::IsPositiveAppear = false;
  Leave(PNpc_ToLeave);
  EventEmitter::Emit(HostMallPositiveBtnEvent{.isActive = false});
}

void EntityMallPositiveNpc::OnLeave(MallPositiveNpcLeaveEvent& event) {
  // The event goes to all who listen, hence the uid.
  if (event.entityUID == UId && IsHere()) NotifyToLeavve();
}

}  // namespace Nuvor::Game
