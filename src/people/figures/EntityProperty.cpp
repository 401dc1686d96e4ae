/*
 * Sends a repairer from his desk to a broken room and home again, as a chain in which each walk or
 * stay names the next step. In his own house he goes from door to box; to another house he crosses
 * the yard first. ServiceRoomName holds the job: FinishRepair and GiveBackRoom both empty it, the
 * one after the work, the other when he is lost, gone or called home.
 */
#include "people/figures/EntityProperty.h"

#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "foundation/events/EventEmitter.h"
#include "people/states/Staying.h"

namespace Nuvor::Game {
namespace {

void SetFixing(const std::string& roomName, Fixing state) {
  RoomController::SetFixingBroken(roomName, state);
  Framework::EventEmitter::Emit(RoomStateRefresh{.roomName = roomName});
}

}  // namespace

void EntityProperty::OnInit() {
  Commuter::OnInit();
  AddState(std::make_unique<Staying>(*this, StateType::PropertyService));
}

void EntityProperty::OnLost() {
  GiveBackRoom();
  Commuter::OnLost();
}

bool EntityProperty::IsInOtherHouse() const {
  return RoomController::GetBelongFloor(ServiceRoomName) != RoomController::GetBelongFloor(RoomName);
}

// --- There

void EntityProperty::NotifyRequestService() {
  // For rooms A and B in one house the path is named AToB; if B is in another house it is
  // BFixToTranslate, which doesn't depend on where he comes from.
  path = PathOf(IsInOtherHouse() ? ServiceRoomName + "FixToTranslate" : RoomName + "To" + ServiceRoomName);
  // Checked before the room is marked as requested and under repair, so a failed start leaves no
  // such mark behind.
  if (path < 0 || !RoomController::GetRoomEntity(ServiceRoomName)) return GiveBackRoom();
  RoomController::SetRequestProperty(ServiceRoomName, true);
  SetFixing(ServiceRoomName, Fixing::Repairing);
  ShowMark(true);
  WalkToDoor(true, Then<&EntityProperty::LeaveForRoom>(this));
}

// Needs the room's entity, which NotifyRequestService has looked up before he sets out. Without a
// power box he faces no special way.
Way EntityProperty::WayToBox() const {
  const auto box = RoomController::GetRoomEntity(ServiceRoomName)->GetPowerBoxPos();
  return {.path = path, .isRun = true, .face = box ? box->face : Engine::Vector3(0)};
}

void EntityProperty::LeaveForRoom() {
  // His shift may have ended while he walked to the door. The room is given back first, so that it
  // doesn't wait for him.
  if (IsGoingHome()) {
    GiveBackRoom();
    ReturnToDoor();
  } else if (IsInOtherHouse()) {
    WalkToYard(Then<&EntityProperty::CrossYard>(this));
  } else {
    Walk(WayToBox(), Then<&EntityProperty::Repair>(this));
  }
}

void EntityProperty::CrossYard() {
  FloorNum = RoomController::GetBelongFloor(ServiceRoomName);
  Way way = WayToBox();
  // In another house the path begins at the box and ends at the yard, so he takes it backwards on
  // the way in and forwards on the way out. In his own house it is the other way round.
  way.isBack = true;
  Walk(way, Then<&EntityProperty::Repair>(this));
}

// --- And back

void EntityProperty::Repair() {
  const RoomData* const room = The<RoomModel>().GetRoomData(ServiceRoomName);
  if (!room || !RoomController::IsRoomBroken(*room)) return FinishRepair();  // somebody else was faster
  repairTime = RepairTime();
  if (bubbleMsg) bubbleMsg->SetRepairFloat(true);
  Stay("repair", repairTime, Then<&EntityProperty::FinishRepair>(this), StateType::PropertyService);
}

void EntityProperty::OnUpdate(float) {
  if (bubbleMsg && IsIn(StateType::PropertyService)) bubbleMsg->RefreshRepairFloat(stayLeft, repairTime);
}

// The furniture of the property centre helps those who work there.
float EntityProperty::RepairTime() const {
  const RoomData* const room = The<RoomModel>().GetRoomData(RoomName);
  const auto data =
      room ? RoomController::GetPersonDataByFurIndex(*room, FurIndex.first, FurIndex.second) : nullptr;
  const auto* const row =
      data ? RoomController::GetStaffConfigByCateAndLvl(data->PersonId, data->Lvl) : nullptr;
  // Without personal data or a staff row it takes 40. The centre's furniture counts for type
  // Property alone, not for the others who use this class.
  const auto time = static_cast<float>(row ? row->time : 40);
  return EntityType == Game::EntityType::Property ? time + RoomController::GetPropertyRoomTimeReduce() : time;
}

void EntityProperty::FinishRepair() {
  // Must be asked before the name is emptied in the next line, as the answer depends on it.
  const bool wasInOtherHouse = IsInOtherHouse();
  // Emptying the name here keeps a later GiveBackRoom from touching a room that is done. The way
  // home needs just path, which stays.
  The<FloorModel>().FixBrokenRoomComplete(std::exchange(ServiceRoomName, ""));
  ShowMark(false);
  if (bubbleMsg) bubbleMsg->SetRepairFloat(false);
  if (wasInOtherHouse) {
    Walk({.path = path}, Then<&EntityProperty::ReturnToYard>(this));
  } else {
    Walk({.path = path, .isBack = true}, Then<&EntityProperty::ReturnToDoor>(this));
  }
}

// Somebody else may be sent there.
void EntityProperty::GiveBackRoom() {
  // With no job there is nothing to give back, so this may be called at any step and more than
  // once.
  if (ServiceRoomName.empty()) return;
  const std::string room = std::exchange(ServiceRoomName, "");
  ShowMark(false);
  if (bubbleMsg) bubbleMsg->SetRepairFloat(false);
  RoomController::SetRequestProperty(room, false);
  // Only a room still under repair goes back to waiting; any other state was set by somebody else
  // and stays.
  if (RoomController::GetFixingBrokenState(room) == Fixing::Repairing) SetFixing(room, Fixing::Waiting);
}

void EntityProperty::ShowMark(bool isShown) const {
  if (const auto mark = Root->Find("WorkState")) mark->SetActive(isShown);
}

}  // namespace Nuvor::Game
