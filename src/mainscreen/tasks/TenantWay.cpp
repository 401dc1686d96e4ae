#include "mainscreen/tasks/TenantWay.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomSigns.h"
#include "building/newroom/NewRoom.h"
#include "core/GamePlayer.h"
#include "core/events/FloorEvents.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "mainscreen/tasks/TownWay.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

const TextId oneCanRiseText{15417}, happyText{8208}, knowsAllText{8309};

EnterpriseData& TenantOf(const RoomData& room) { return The<CompanyModel>().GetCompanyData(room.CompanyId); }

void LookAtLevel(const RoomData& room) {
  Tips::ShowTips(oneCanRiseText);
  Framework::EventEmitter::Emit(MainCameraFocusEvent{.targetId = room.RoomConfig->id});
}

// When its contract is over, a question covers the panel and says enough.
void Visit(const RoomData& room, TextId advice) {
  const bool isAsked = RoomSigns::Of(room).isContractOver;
  RoomController::JumpTo(room.RoomName);
  if (!isAsked) Tips::ShowTips(advice);
}

// First what stands empty, then what isn't there yet.
const RoomData* OfficeToLet() {
  const RoomData* toBuild = nullptr;
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (!RoomController::IsOffice(*room) || room->CompanyId != 0) continue;
    if (room->RoomState == RoomState::Built) return room;
    if (!toBuild && (RoomSigns::Of(*room).canBeBuilt || room->RoomState == RoomState::Building))
      toBuild = room;
  }
  return toBuild;
}

// Who has learned everything goes for free, and others when their contract ends.
const RoomData* TenantToReplace() {
  const auto rank = [](const RoomData& room) {
    return std::tuple(!TenantOf(room).IsMaxLvl(), TenantOf(room).ContractTime);
  };
  const RoomData* first = nullptr;
  for (const RoomData* const room : The<FloorModel>().Rooms())
    if (room->CompanyId != 0 && (!first || rank(*room) < rank(*first))) first = room;
  return first;
}

}  // namespace

void TenantWay::ToLevel(int32_t quality, int32_t level) {
  const RoomData* closest = nullptr;
  const auto place = static_cast<size_t>(std::max(level, 1));
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (room->CompanyId == 0) continue;
    const EnterpriseData& company = TenantOf(*room);
    const Tables::tCompany* const row = company.Config();
    if (!row || company.Lvl >= level || row->company_quality < quality || row->expMax.size() < place)
      continue;
    if (!closest ||
        The<CompanyModel>().SecondsTo(place, *room) < The<CompanyModel>().SecondsTo(place, *closest))
      closest = room;
  }
  if (!closest) return ToNew();
  if (RoomSigns::Of(*closest).hasLevelUp) return LookAtLevel(*closest);
  Visit(*closest, happyText);
}

void TenantWay::ToNew() {
  if (const RoomData* const room = OfficeToLet()) return RoomController::JumpTo(room->RoomName);
  if (TownWay::ToNextHouse()) return;
  const RoomData* const room = TenantToReplace();
  if (!room) return;
  TenantOf(*room).IsMaxLvl() ? Visit(*room, knowsAllText) : RoomController::JumpTo(room->RoomName);
}

bool TenantWay::ToWaitingLevel() {
  const auto& rooms = The<FloorModel>().Rooms();
  const auto found =
      std::ranges::find_if(rooms, [](const RoomData* room) { return RoomSigns::Of(*room).hasLevelUp; });
  if (found == rooms.end()) return false;
  LookAtLevel(**found);
  return true;
}

}  // namespace Nuvor::Game
