/*
 * Turns a room's saved state, staff hours, tenant and furniture into the signs shown for it. Of
 * starts with all signs off and lets one reader set those that fit the room's state, so a sign
 * that isn't mentioned stays false.
 */
#include "building/RoomSigns.h"

#include "building/RoomController.h"
#include "building/newroom/NewRoom.h"
#include "core/GamePlayer.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

RoomSigns RoomSigns::Of(const RoomData& room) {
  RoomSigns signs;
  if (room.RoomState == RoomState::Built) signs.ReadBuilt(room);
  if (room.RoomState == RoomState::NotBuilt) signs.ReadUnbuilt(room);
  // A room in building without an end time shows no sign at all.
  signs.isBeingBuilt = room.RoomState == RoomState::Building && room.BuildTime != 0;
  return signs;
}

// One thing at a time: a repair before a new level, that before a new contract.
void RoomSigns::ReadBuilt(const RoomData& room) {
  const bool isOffice = RoomController::IsOffice(room), isLet = isOffice && room.CompanyId != 0;
  // An office has hours only once it is let; an empty one is never off duty.
  const bool hasHours = isLet || RoomController::IsManagerRoom(room) || RoomController::IsPropertyRoom(room);
  isOffDuty = hasHours && room.WorkState == WorkState::OffDuty;
  isBroken = RoomController::IsRoomBroken(room);
  isDark = isBroken;
  // Off duty may show together with broken, but the signs below stay off until the repair.
  if (isBroken) return;
  if (isLet) {
    const EnterpriseData& tenant = The<CompanyModel>().GetCompanyData(room.CompanyId);
    hasLevelUp = !tenant.ListAwardLvl.empty();
    // The contract is over from the very second of ContractTime on, but waits while level awards
    // are left to collect.
    isContractOver = !hasLevelUp && Framework::DateTimeExtensions::NowSeconds() >= tenant.ContractTime;
  } else if (isOffice) {
    isToLet = RoomController::HasAllDeskNeed(room);
    lacksDesks = !isToLet;
  } else {
    isBare = !RoomController::IsFurnished(room);
  }
}

void RoomSigns::ReadUnbuilt(const RoomData& room) {
  const NewRoom::Answer answer = NewRoom::MayBuild(room);
  lacksStars = answer == NewRoom::Answer::Stars;
  isDark = isLocked = lacksStars || answer == NewRoom::Answer::RoomFirst;
  canBeBuilt = !isLocked;  // what else is missing, the player learns there
}

}  // namespace Nuvor::Game
