#include "building/RoomSigns.h"

#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/DateTimeExtensions.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

RoomSigns RoomSigns::Of(const RoomData& room) {
  RoomSigns signs;
  if (room.RoomState == RoomState::Built) signs.ReadBuilt(room);
  if (room.RoomState == RoomState::NotBuilt) signs.ReadUnbuilt(room);
  signs.isBeingBuilt = room.RoomState == RoomState::Building && room.BuildTime != 0;
  return signs;
}

// One thing at a time: a repair before a new level, that before a new contract.
void RoomSigns::ReadBuilt(const RoomData& room) {
  const bool isOffice = RoomController::IsOffice(room), isLet = isOffice && room.CompanyId != 0;
  const bool hasHours = isLet || RoomController::IsManagerRoom(room) || RoomController::IsPropertyRoom(room);
  isOffDuty = hasHours && room.WorkState == WorkState::OffDuty;
  isBroken = RoomController::IsRoomBroken(room);
  isDark = isBroken;
  if (isBroken) return;
  if (isLet) {
    const EnterpriseData& tenant =
        GamePlayer::MainPlayer()->GetModel<CompanyModel>()->GetCompanyData(room.CompanyId);
    hasLevelUp = !tenant.ListAwardLvl.empty();
    isContractOver = !hasLevelUp && Framework::DateTimeExtensions::NowSeconds() >= tenant.ContractTime;
  } else if (isOffice) {
    isToLet = RoomController::HasAllDeskNeed(room);
  }
}

void RoomSigns::ReadUnbuilt(const RoomData& room) {
  const Tables::tRoomType& row = *room.RoomConfig;
  const auto* const before = Table<Tables::tRoomType>::FindItemByID(static_cast<uint32_t>(row.unlock_room));
  const bool needsRoom =
      row.unlock_room != 0 && !(before && RoomController::IsRoomUnLock(before->object_name));
  lacksStars = !needsRoom && static_cast<int64_t>(BagController::GetStarNum()) < row.star;
  isDark = isLocked = needsRoom || lacksStars;
  canBeBuilt = !isLocked && room.BuildTime == 0;
}

}  // namespace Nuvor::Game
