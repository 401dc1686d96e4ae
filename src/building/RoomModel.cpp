/*
 * Finds rooms and furniture of the present building and passes what was bought on to the saved
 * floor data. Lookups by name go through the saved records, those by number through FloorModel's
 * list. Both upgrade methods leave the change itself to FloorData and add what goes with it: an
 * event after furniture, the choice between promoting and hiring for staff.
 */
#include "building/RoomModel.h"

#include <algorithm>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "core/save/BaseData.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {
namespace {

const ActivityId furnitureUpgraded{1001};

}  // namespace

void RoomModel::RegisterProcessors() { RoomController::Init(); }

RoomData* RoomModel::GetRoomData(const std::string& roomName) const {
  RoomData* const room = player.PlayerData->FloorData->DicRoomData.Find(roomName);
  // A saved room can have no row in this building. It counts as missing here, so callers may read
  // RoomConfig without a check.
  return room && room->RoomConfig ? room : nullptr;
}

RoomData* RoomModel::GetRoomData(uint32_t roomId) const {
  const std::vector<RoomData*>& rooms = The<FloorModel>().Rooms();
  const auto found =
      std::ranges::find(rooms, roomId, [](const RoomData* room) { return room->RoomConfig->id; });
  return found == rooms.end() ? nullptr : *found;
}

// The result points into ListFurData, so it must not be kept while places are added or removed.
const Furniture* RoomModel::GetFurInfo(const std::string& roomName, uint32_t category) const {
  const RoomData* const room = GetRoomData(roomName);
  if (!room) return nullptr;
  const auto found = std::ranges::find(room->ListFurData, category, &Furniture::Category);
  return found == room->ListFurData.end() ? nullptr : &*found;
}

void RoomModel::NotifyFurUp(Furniture& furniture, uint32_t lvl) {
  player.PlayerData->FloorData->FurLvlUp(furniture, lvl);
  Framework::EventEmitter::Emit(ActivityChangeEvent{.id = furnitureUpgraded});
  BaseData& base = *player.PlayerData->BaseData;
  if (!base.IsNowPiggyBankCanGet()) base.SetPiggyBankCurrent(false);
}

void RoomModel::NotifyPersonUp(const std::string& roomName, uint32_t propertyCategory, uint32_t furCategory,
                               uint32_t furIndex) {
  RoomData* const room = GetRoomData(roomName);
  if (!room) return;
  FloorData& floor = *player.PlayerData->FloorData;
  // Category and index together name the place. propertyCategory matters only when nobody is found
  // there.
  if (const auto person = RoomController::GetPersonDataByFurIndex(*room, furCategory, furIndex)) {
    floor.PropertyPersonLvlUp(*person);
  } else {
    floor.PropertyPersonNew(*room, propertyCategory, furCategory, furIndex);
  }
}

template std::unique_ptr<Model> Features::NewModel<RoomModel>(GamePlayer&);

}  // namespace Nuvor::Game
