/*
 * Takes a courier through one order: by bike to the car park, on foot to the store, into its
 * queue, then with the food to a rack in the house and away again. Outside the queue, arrivals
 * drive him from step to step; in the queue, OnUpdate watches the order instead, switched on and
 * off by the storeQueue flag. Order and store are kept as ids and looked up when needed, since
 * either may be gone by then. A courier whose order is lost or too late skips the house and goes
 * back by the way he came.
 */
#include "people/figures/EntityDelivery.h"

#include "building/RoomController.h"
#include "building/camera/FloorCamera.h"
#include "building/paths/FloorPathManager.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/events/MallEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MallTables.h"
#include "core/tables/Table.h"
#include "engine/base/Clock.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "mall/orders/TakeOutRackManager.h"
#include "mall/stores/StoreManager.h"
#include "mall/stores/StorePath.h"
#include "people/PersonManager.h"
#include "people/figures/EntityEmployee.h"
#include "people/minds/SmallTalk.h"
#include "people/states/Gliding.h"
#include "people/states/Idling.h"
#include "people/states/Riding.h"
#include "people/states/Walking.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

void EntityDelivery::OnInit() {
  EntityPerson::OnInit();
  AddState(std::make_unique<Idling>(*this));
  AddState(std::make_unique<Walking>(*this));
  AddState(std::make_unique<Riding>(*this));
  AddState(std::make_unique<Gliding>(*this));
  TakeBubble("Person_Node/Canvas");
}

void EntityDelivery::OnRelease() {
  EndFollow();
  EntityPerson::OnRelease();
}

void EntityDelivery::OnLost() {
  // Gives up his place and the camera first, so that neither stays bound to a courier who has lost
  // his way.
  LeaveQueue();
  EntityPerson::OnLost();
}

MallOrder* EntityDelivery::Order() const { return The<MallModel>().orders.GetOrderInfo(OrderId); }
Engine::Ref<StoreEntity> EntityDelivery::Store() const { return StoreManager::GetStoreEntity(StoredId); }

int32_t EntityDelivery::RouteOf(Leg leg) const {
  // Yields -1 when the store has no row or its row lists too few legs.
  const auto* const row = Table<Tables::tStoretype>::FindItemByID(StoredId);
  return row && leg < row->pathType.size() ? row->pathType[leg] : -1;
}

// --- To the store

void EntityDelivery::NotifyInitToParkinglot(uint32_t storeId, uint32_t orderId) {
  Root->SetName(Engine::Format("StoreId={0} OrderId={1}", storeId, orderId));
  // Both ids must be set before the camera check below, because Order() searches by OrderId.
  StoredId = storeId;
  OrderId = orderId;
  SetLightIgnore(false);
  Ride({.path = InitToParkinglot, .ani = "bike"}, Then<&EntityDelivery::WalkToStore>(this));
  if (const MallOrder* const order = Order(); order && order->guideOrder) FloorCamera::Follow(Root, 2);
}

void EntityDelivery::WalkToStore() {
  Ride({.path = RouteOf(ToStore), .ani = "run"}, Then<&EntityDelivery::JoinQueue>(this));
}

void EntityDelivery::JoinQueue() {
  const auto store = Store();
  if (!store) return OnLost();
  // Set before he glides to his place, so an order that runs out is noticed on the way there. A
  // finished one has to wait until he stands idle.
  AddFlag(EntityFlag::storeQueue);
  waited = 0;
  NotifyMoveLocalPos(store->queue.GetQueuePos(*this));
}

void EntityDelivery::NotifyMoveLocalPos(Engine::Vector3 place) {
  Glide(place, Then<&EntityDelivery::Wait>(this));
}

void EntityDelivery::Wait() {
  SetSpriteFlip(false);
  SetState(StateType::Idle);
}

// The store may have closed since he set out.
void EntityDelivery::OnUpdate(float seconds) {
  if (!HasFlag(EntityFlag::storeQueue)) return;
  MallOrder* const order = Order();
  const bool isOver = !order || order->orderState == OrderState::TimeOver;
  if (isOver || (order->orderState == OrderState::Finished && IsIn(StateType::Idle))) {
    // Asked last, once he is ready to go, because a yes also books the moment of leaving and holds
    // up the next courier.
    if (IsWayFree()) isOver ? GiveUp() : NotifyDeliver(*order);
    return;
  }
  if (!IsIn(StateType::Idle)) return;
  // Just the one with index 0 complains, and his waiting time counts only while he stands there
  // idle.
  if (QueueIndex != 0) return;
  waited += seconds;
  if (waited < static_cast<float>(tGlobal::NumberOf(Setting::TalkPause))) return;
  waited = 0;
  NotifyQueueTalkPop();
}

// When the stores close, all of them go at once. They leave one after the other.
bool EntityDelivery::IsWayFree() {
  constexpr double apart = 0.6;  // seconds
  // Shared by all couriers. It starts at -0.6 so that the first may leave at time 0. If one leaves
  // at 10.0, another who asks at 10.3 is refused and at 10.7 may go.
  static double lastLeft = -apart;
  const double now = Engine::Clock::runTime;
  // The first half lets a clock that has started again below the stored time pass, instead of
  // blocking everybody until it catches up.
  if (now >= lastLeft && now < lastLeft + apart) return false;
  lastLeft = now;
  return true;
}

void EntityDelivery::NotifyQueueTalkPop() { SayOneOf(*this, Setting::CourierTexts); }

void EntityDelivery::LeaveQueue() {
  // Stops OnUpdate from handling the order a second time while he is already walking away.
  RemoveFlag(EntityFlag::storeQueue);
  if (const auto store = Store()) store->queue.RemoveQueue(*this);
  EndFollow();
}

void EntityDelivery::EndFollow() const {
  // The camera may be following somebody else, whose view must not end because this courier
  // leaves.
  if (FloorCamera::TransFlollowTarget != Root) return;
  FloorCamera::EndFollow();
  Framework::EventEmitter::Emit(DeliveryCameraFollowRemoveEvent());
}

// Back to where the way from the car park ends.
void EntityDelivery::GiveUp() {
  LeaveQueue();
  // Its last point is where LeaveStore starts the same route backwards, so he glides there first
  // to avoid a jump.
  const auto route = StoreManager::GetPath(RouteOf(ToStore));
  if (!route) return OnLost();
  Glide(route->points.back(), Then<&EntityDelivery::LeaveStore>(this));
}

void EntityDelivery::LeaveStore() {
  Ride({.path = RouteOf(ToStore), .isBack = true, .ani = "run"},
       Then<&EntityDelivery::NotifyParkinglotToLeave>(this));
}

// --- To the rack

// Without anybody to eat it he takes it away again.
void EntityDelivery::NotifyDeliver(MallOrder& order) {
  LeaveQueue();
  order.isDeliver = true;
  targetRoomName = The<CompanyModel>().GetRoomNameByCompanyId(order.companyId);
  // The company has no room any more, so he goes from the store straight to the car park and never
  // enters the house.
  if (targetRoomName.empty()) {
    return Ride({.path = RouteOf(ToCarPark), .ani = "run"},
                Then<&EntityDelivery::NotifyParkinglotToLeave>(this));
  }
  TargetFloor = RoomController::GetBelongFloor(targetRoomName);
  order.CanTake = The<CompanyModel>().CheckCompanyWorkState(order.companyId);
  order.takeOutRackInfo = TakeOutRackManager::GetTakeOutRackPosByDelivery(TargetFloor);
  // Floor 1 has a fixed path type, the others are found by name: floor 3 gives
  // "TakeOutRack3ToTranslate3".
  const EFloorPathType toRack =
      TargetFloor == 1 ? EFloorPathType::TakeOutRack1ToDeliver
                       : FloorPathByName(Engine::Format("TakeOutRack{0}ToTranslate{0}", TargetFloor));
  // Runs from the place at the rack outwards. That is why CrossYard walks it backwards to bring
  // the food, and NotifyDeliverFinish forwards to leave.
  rackPath = FloorPathManager::GetWorkPosToDoorPathIndex(toRack, order.takeOutRackInfo.second);
  yardPath = FloorPathManager::GetCommonPathIndex(EFloorPathType::DeliverTranslateToTranslate1);
  Ride({.path = RouteOf(ToDoor), .ani = "run"}, Then<&EntityDelivery::EnterHouse>(this));
}

void EntityDelivery::EnterHouse() {
  Root->SetParent(PersonManager::PersonNode());
  SetLightIgnore(true);
  FloorNum = 1;
  // The rack on floor 1 is reached without the yard path. For other floors he counts as on floor 1
  // until that path is done, and CrossYard then sets the target floor.
  if (TargetFloor == 1) return CrossYard();
  Walk({.path = yardPath, .isRun = true}, Then<&EntityDelivery::CrossYard>(this));
}

void EntityDelivery::CrossYard() {
  FloorNum = TargetFloor;
  Walk({.path = rackPath, .isBack = true, .isRun = true}, Then<&EntityDelivery::NotifyDeliverFinish>(this));
}

void EntityDelivery::NotifyDeliverFinish() {
  // Looked up again, since the order can have vanished during the walk. He leaves by the same way
  // in either case.
  if (const MallOrder* const order = Order()) NotifyAward(*order);
  if (TargetFloor == 1) {
    Walk({.path = rackPath, .isRun = true}, Then<&EntityDelivery::LeaveHouse>(this));
  } else {
    Walk({.path = rackPath, .isRun = true}, Then<&EntityDelivery::ReturnToYard>(this));
  }
}

// Those who have ordered hear that it is there.
void EntityDelivery::NotifyAward(const MallOrder& order) const {
  // Tells nobody if the company could not take food when he set out, or if it has changed rooms
  // since; the people in the old room would be the wrong ones.
  if (!order.CanTake || The<CompanyModel>().GetRoomNameByCompanyId(order.companyId) != targetRoomName) return;
  const RoomEntity* const room = RoomController::GetRoomEntity(targetRoomName);
  if (!room) return;
  for (const auto& person : room->ListEntityPreson) {
    if (const auto employee = person.As<EntityEmployee>()) employee->food.AddDelivered(OrderId);
  }
}

// --- And away

void EntityDelivery::ReturnToYard() {
  FloorNum = 1;
  Walk({.path = yardPath, .isBack = true, .isRun = true}, Then<&EntityDelivery::LeaveHouse>(this));
}

void EntityDelivery::LeaveHouse() {
  SetLightIgnore(false);
  Ride({.path = DoorToParkinglot, .ani = "run"}, Then<&EntityDelivery::NotifyParkinglotToLeave>(this));
}

void EntityDelivery::NotifyParkinglotToLeave() {
  // Cleared no earlier than here, because the routes back from the store are still found through
  // StoredId.
  OrderId = StoredId = 0;
  Ride({.path = ParkinglotToLeave, .ani = "bike"}, Then<&EntityDelivery::SetPosOutScreen>(this));
}

}  // namespace Nuvor::Game
