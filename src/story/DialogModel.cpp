/*
 * Keeps the saved list of the secretary's messages in line with the tenants. Init drops messages
 * that no longer fit their room and checks the rooms anew; SecretaryReceiveMessage adds or takes
 * back one message and tells listeners. The getters return pointers into the saved vector, which
 * hold only until it next changes.
 */
#include "story/DialogModel.h"

#include <algorithm>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/PeopleEvents.h"
#include "core/save/KeepTable.h"
#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"
#include "story/DialogData.h"

namespace Nuvor::Game {

void DialogModel::Init() {
  const auto isGone = [](const SecretaryDialog& message) {
    const RoomData* const room = The<RoomModel>().GetRoomData(message.RoomName);
    // Stale when the room is gone or houses another company than the message names.
    return !room || room->CompanyId != message.CompanyId;
  };
  if (std::erase_if(The<DialogData>().SecretaryDialogs, isGone) > 0) The<DialogData>().SaveData();
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (room->CompanyId == 0) continue;
    const bool isAngry = !The<FloorModel>().IsRoomSatisfy(*room, false);
    // Called for contented tenants too, because that takes back an older complaint.
    SecretaryReceiveMessage(angry, isAngry, room->CompanyId, room->RoomName);
  }
}

void DialogModel::SecretaryReceiveMessage(std::string_view type, bool isAdd, uint32_t companyId,
                                          const std::string& roomName) {
  const auto buildings = Table<Tables::tRoomList>::TableValues();
  // The first row's id is the limit: if it is 1, building 1 stops here and building 2 goes on.
  if (buildings.empty() || The<FloorData>().BuildingId <= buildings.front().id) return;
  DialogData& data = The<DialogData>();
  const SecretaryDialog* const known = GetSecretaryDialog(type, companyId);
  if (isAdd && !known) data.AddSecretaryDialog({std::string(type), roomName, companyId});
  // `known` must point into the list itself, as RemoveSecretaryDialog works out the index from its
  // address; a copy would give a wrong one.
  if (!isAdd && known) data.RemoveSecretaryDialog(*known);
  Framework::EventEmitter::Emit(RefreshSecretaryDialogEvent());
}

const SecretaryDialog* DialogModel::GetDialog() const {
  const std::vector<SecretaryDialog>& waiting = The<DialogData>().SecretaryDialogs;
  return waiting.empty() ? nullptr : &waiting.front();
}

const SecretaryDialog* DialogModel::GetSecretaryDialog(std::string_view type, uint32_t companyId) const {
  const std::vector<SecretaryDialog>& waiting = The<DialogData>().SecretaryDialogs;
  const auto found = std::ranges::find_if(waiting, [&](const SecretaryDialog& message) {
    return message.typeVal == type && message.CompanyId == companyId;
  });
  return found == waiting.end() ? nullptr : &*found;
}

template std::unique_ptr<Model> Features::NewModel<DialogModel>(GamePlayer&);
template SavedTable SavedTable::Of<DialogData>(int);

}  // namespace Nuvor::Game
