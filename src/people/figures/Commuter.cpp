/*
 * Moves a person between desk and outside as a chain of walks, each naming the method that runs on
 * arrival. The way home leads from seat to door, then through the yard or by the gate to a
 * vehicle, and ends in ReachExit; the way to work takes the same paths backwards. Duty flags are
 * read again at the joints of the chain, so a change of hours takes effect at the next such
 * arrival and not in mid-walk. SetWorkPos has to come before the walks, because it looks up their
 * paths.
 */
#include "people/figures/Commuter.h"

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/paths/FloorPathManager.h"
#include "people/PersonManager.h"
#include "people/states/Idling.h"
#include "people/states/Staying.h"
#include "people/states/Walking.h"
#include "people/states/Working.h"
#include "people/street/BusController.h"
#include "people/street/CarController.h"

namespace Nuvor::Game {
namespace {

// Several houses, without a street from one to the other.
bool IsYard() { return FloorModel::FloorTotal > 1; }

}  // namespace

void Commuter::OnInit() {
  EntityPerson::OnInit();
  TakeBubble("Person_Node/Canvas");
  AddState(std::make_unique<Idling>(*this));
  AddState(std::make_unique<Walking>(*this));
  AddState(std::make_unique<Working>(*this));
  AddState(std::make_unique<Staying>(*this));
}

int32_t Commuter::PathOf(const std::string& key) {
  return FloorPathManager::GetCommonPathIndex(FloorPathByName(key));
}

void Commuter::SetWorkPos(Engine::Vector3 newWorkPos, Engine::Vector3 facePos) {
  workPos = newWorkPos;
  workFace = facePos;
  FloorNum = FloorBelong = RoomController::GetBelongFloor(RoomName);
  seatToDoor = FloorPathManager::GetWorkPosToDoorPathIndex(FloorPathByName(RoomName), workPos);
  // Just one of the two ways is looked up and the other stays -1, so later methods must ask
  // IsYard() before they use either. A room "A" gives "AToTranslate" in a yard, else "AToGate".
  if (IsYard()) {
    doorToYard = PathOf(RoomName + "ToTranslate");
  } else {
    doorToGate = PathOf(RoomName + "ToGate");
  }
}

void Commuter::ChangToWorkState() {
  Root->SetPosition(workPos);
  LookAt(workFace);
  SetLightIgnore(true);
  RemoveFlag(EntityFlag::outScene);
  SetState(StateType::Work);
}

void Commuter::OnLost() { IsGoingHome() ? Disappear() : ChangToWorkState(); }

// --- Hours

void Commuter::NotifyDutyState(bool isOnDuty) {
  if (isOnDuty) {
    AddFlag(EntityFlag::onDuty);
    RemoveFlag(EntityFlag::offDuty);
    // Takes back the leave that MayLeave gave, in case he has not gone yet.
    RemoveFlag(EntityFlag::onWayExit);
    if (!HasFlag(EntityFlag::outScene)) return;  // turns back when he comes to the exit
    if (IsYard()) return EnterHouse(true);
    if (CarController::IsByBossCar(*this)) return CarController::NotifyToCome(*this);
    BusController::CallBusToWork(*this);
  } else {
    // Set before the check for being outside, because IsGoingHome() reads it: somebody still
    // walking in turns round at his next arrival.
    AddFlag(EntityFlag::offDuty);
    RemoveFlag(EntityFlag::onDuty);
    if (HasFlag(EntityFlag::outScene)) return;
    if (IsYard()) return MayLeave();
    if (CarController::IsByBossCar(*this)) return CarController::NotifyToLeave(*this);
    BusController::CallBusToLeave(*this);
  }
}

void Commuter::Dismiss() {
  AddFlag(EntityFlag::dismiss);
  MayLeave();
  // Whoever is outside has no walk home to finish, so he is removed here. For the others Disappear
  // does it at the end of their way.
  if (HasFlag(EntityFlag::outScene)) PersonManager::RemoveEntity(this);
}

// --- Home

void Commuter::WalkToDoor(bool isRun, Arrival then) {
  Walk({.path = seatToDoor, .isRun = isRun}, std::move(then));
}

void Commuter::WalkToYard(Arrival then) { Walk({.path = doorToYard, .isRun = true}, std::move(then)); }

void Commuter::LeaveSeat() { WalkToDoor(true, Then<&Commuter::LeaveRoom>(this)); }

void Commuter::WalkHomeFrom(const std::string& roomName) {
  // After a trip he may start at a room that is not his, and then the path is looked up by that
  // room's name instead of taken from the stored ones.
  const bool isOwn = roomName == RoomName;
  if (IsYard()) {
    Walk({.path = isOwn ? doorToYard : PathOf(roomName + "ToTranslate"), .isRun = true},
         Then<&Commuter::ReachExit>(this));
  } else {
    Walk({.path = isOwn ? doorToGate : PathOf(roomName + "ToGate"), .isRun = true},
         Then<&Commuter::ReachGate>(this));
  }
}

int32_t Commuter::PathToVehicle() const {
  return FloorPathManager::GetCommonPathIndex(
      CarController::IsByBossCar(*this) ? EFloorPathType::GateToManagerCar : EFloorPathType::GateToBus);
}

void Commuter::ReachGate() {
  // A dismissed person without the bybus flag takes a way of his own from the gate. With the flag
  // he still goes to the bus or car.
  const bool isLeft = HasFlag(EntityFlag::dismiss) && !HasFlag(EntityFlag::bybus);
  const int32_t path =
      isLeft ? FloorPathManager::GetCommonPathIndex(EFloorPathType::GateToDismiss) : PathToVehicle();
  Walk({.path = path, .isRun = true}, Then<&Commuter::ReachExit>(this));
}

// Who comes to the stop straight from a trip may be there before the bus.
void Commuter::ReachExit() {
  constexpr float untilNextLook = 0.2f;  // seconds
  // Idles for 0.2 seconds and comes back here, until the bus stands at the stop or he need not
  // wait any more.
  if (IsWaitingForBus()) return Stay("idle", untilNextLook, Then<&Commuter::ReachExit>(this));
  // Right for both directions: EnterHouse lets him disappear if he is going home, and sends him
  // back in if his hours have begun again meanwhile.
  EnterHouse(true);
}

bool Commuter::IsWaitingForBus() const {
  return IsGoingHome() && !IsYard() && HasFlag(EntityFlag::bybus) && !CarController::IsByBossCar(*this) &&
         !BusController::IsAtStop();
}

void Commuter::BeAtHome() {
  RemoveFlag(EntityFlag::onWayExit);
  RemoveFlag(EntityFlag::bybus);
  SetPosOutScreen();
  OnGone();
}

void Commuter::Disappear() {
  BeAtHome();
  if (HasFlag(EntityFlag::dismiss)) return PersonManager::RemoveEntity(this);
  if (!IsYard() && CarController::IsByBossCar(*this)) CarController::PassengerReachCar();
}

// --- To work

// Also for who was on his way home when the next day began.
void Commuter::EnterHouse(bool isRun) {
  if (IsGoingHome()) return Disappear();
  if (!IsYard()) return StepOut();
  FloorNum = FloorBelong;
  // The pace is handed on through the choice of the next step: HurryToRoom runs on to the desk,
  // ReturnToDoor walks.
  Walk({.path = doorToYard, .isBack = true, .isRun = isRun},
       isRun ? Then<&Commuter::HurryToRoom>(this) : Then<&Commuter::ReturnToDoor>(this));
}

void Commuter::StepOut() {
  RemoveFlag(EntityFlag::bybus);
  SetLightIgnore(false);
  // No vehicle in a yard. After half a second ReachExit leads to EnterHouse, which calls StepOut
  // just for a house of one floor, so the two cannot go round in circles.
  if (IsYard()) return Stay("idle", 0.5f, Then<&Commuter::ReachExit>(this));
  Walk({.path = PathToVehicle(), .isBack = true, .isRun = true}, Then<&Commuter::EnterGate>(this));
}

void Commuter::EnterGate() {
  Walk({.path = doorToGate, .isBack = true, .isRun = true}, Then<&Commuter::HurryToRoom>(this));
}

void Commuter::EnterRoom(bool isRun) {
  // His hours may have ended on the way in. He stands at the door now, so he can start home from
  // there without going to his seat.
  if (IsGoingHome()) return LeaveRoom();
  Walk({.path = seatToDoor, .isBack = true, .isRun = isRun}, Then<&Commuter::ChangToWorkState>(this));
}

}  // namespace Nuvor::Game
