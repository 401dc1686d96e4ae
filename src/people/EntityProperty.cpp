/*
 * Lets somebody repair a room from his desk. ServiceRoomName must be set before
 * NotifyRequestService, which marks the room and starts a timer; FinishRepair then frees him and
 * tells the building.
 */
#include "people/EntityProperty.h"

#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "foundation/EventEmitter.h"
#include "foundation/TimerMgr.h"

namespace Nuvor::Game {

void EntityProperty::NotifyRequestService() {
  // Without this flag PersonManager::GetRequestServiceEvent passes him over until the repair is
  // done.
  RemoveFlag(EntityFlag::work);
  RoomController::SetFixingBroken(ServiceRoomName, Fixing::Repairing);
  Framework::EventEmitter::Emit(RoomStateRefresh{.fromBroken = false, .roomName = ServiceRoomName});
  Framework::TimerMgr::StartTimeTick(RepairTime(),
                                     Framework::TickCallback::Make<&EntityProperty::FinishRepair>(this));
}

// The furniture of the property centre helps those who work there.
double EntityProperty::RepairTime() const {
  const RoomData* const room = The<RoomModel>().GetRoomData(RoomName);
  const auto data =
      room ? RoomController::GetPersonDataByFurIndex(*room, FurIndex.first, FurIndex.second) : nullptr;
  const auto* const row =
      data ? RoomController::GetStaffConfigByCateAndLvl(data->PersonId, data->Lvl) : nullptr;
  // A missing room, person or table row all end here, with a time of 40.
  const double time = row ? row->time : 40;
  // The reduction is added, so it has to be negative to shorten the work. The boss doesn't get it.
  return EntityType == Game::EntityType::Property ? time + RoomController::GetPropertyRoomTimeReduce() : time;
}

void EntityProperty::FinishRepair(Framework::TickInfoBase&) {
  AddFlag(EntityFlag::work);
  // The name is emptied before the call begins, so he can already be given another room from
  // within it.
  The<FloorModel>().FixBrokenRoomComplete(std::exchange(ServiceRoomName, ""));
}

}  // namespace Nuvor::Game
