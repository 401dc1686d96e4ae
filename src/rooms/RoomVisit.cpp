#include "rooms/RoomVisit.h"

#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"

namespace Nuvor::Game {

bool RoomVisit::Begin() {
  roomName = The<FloorModel>().CurSelectRoomName;
  visit.Renew();
  return Room() != nullptr;
}

RoomData* RoomVisit::Room() const { return The<RoomModel>().GetRoomData(roomName); }

}  // namespace Nuvor::Game
