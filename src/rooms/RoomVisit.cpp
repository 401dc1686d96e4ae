#include "rooms/RoomVisit.h"

#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"

namespace Nuvor::Game {

bool RoomVisit::Begin() {
  roomName = GamePlayer::MainPlayer()->GetModel<FloorModel>()->CurSelectRoomName;
  visit.Renew();
  return Room() != nullptr;
}

RoomData* RoomVisit::Room() const {
  return GamePlayer::MainPlayer()->GetModel<RoomModel>()->GetRoomData(roomName);
}

}  // namespace Nuvor::Game
