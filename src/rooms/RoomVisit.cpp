/*
 * Keeps the tapped room by name instead of by pointer, so each call of Room looks it up again and
 * callers must reckon with null, even after Begin succeeded.
 */
#include "rooms/RoomVisit.h"

#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/events/FloorEvents.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"

namespace Nuvor::Game {

bool RoomVisit::Begin() {
  roomName = The<FloorModel>().CurSelectRoomName;
  visit.Renew();
  return Room() != nullptr;
}

void RoomVisit::Leave() {
  ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  Framework::EventEmitter::Emit(MoveCameraResumeEvent());
}

RoomData* RoomVisit::Room() const { return The<RoomModel>().GetRoomData(roomName); }

}  // namespace Nuvor::Game
