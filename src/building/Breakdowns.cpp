/*
 * Decides once a second which rooms break, and sees each broken one through to its repair.
 * LoopCheckRoomBroken rolls the dice for every room through Strikes, then calls a helper for
 * broken rooms or adds wear to offices. The boss can be sent instead through SendBossToFix. Both
 * ways of repair are meant to end in FixBrokenRoomComplete, which resets the room's repair state
 * and starts its rest. The state lies in the RoomData; only the time of the last look is kept
 * here.
 */
#include "building/Breakdowns.h"

#include <algorithm>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "engine/base/Random.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "lessons/GuideData.h"
#include "people/PersonManager.h"
#include "presentation/audio/AudioT.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tEmergency;

const TextId bossNotHere{1505}, bossOffDuty{1506}, bossBusy{1507};
const SoundId mendedSound{12};
const EmergencyId powerCut{200}, facilityBreakdown{201}, officeBreakdown{202};

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

// In percent; 0 or less: never.
int64_t ChanceOfOverload(const tEmergency& emergency) {
  // A consumption of 90 out of 100 is a load of 90 and, unless the threshold is higher, a chance
  // of 40. Widened before the multiplication, so that large houses don't overflow.
  const FloorModel& house = The<FloorModel>();
  const int64_t load = house.TotalPower == 0 ? 0 : int64_t{house.PowerConsume} * 100 / house.TotalPower;
  return load < emergency.happen_threshold ? 0 : load - 50;
}

int64_t ChanceOfWear(const tEmergency& emergency, const RoomData& room) {
  const Tables::tRoomType& row = *room.RoomConfig;
  const int32_t threshold =
      std::max(row.times_threshold >= 1 ? row.times_threshold : row.duration_threshold, 0);
  // Without an interval of its own, the emergency uses the threshold. If that is 0 too, nothing
  // wears out, and the remainder below is never taken by 0.
  const int32_t interval = emergency.random_interval >= 1 ? emergency.random_interval : threshold;
  const int64_t uses = room.UseCount;
  if (uses < 1 || uses < threshold || interval == 0 || uses % interval != 0) return 0;
  // With a threshold and interval of 60, the first 60 uses give 0, which never strikes, and 120
  // give 180, which is as good as certain.
  if (emergency.type == 2) return 3 * uses - 180;
  // One percent more for every 15 uses beyond 1550: 1700 uses give 10.
  if (emergency.type == 3) return (uses - 1550) / 15;
  return 0;
}

// The first room of such a kind that works.
template <class Wanted>
RoomData* FindWorking(Wanted&& wanted) {
  const std::vector<RoomData*>& rooms = The<FloorModel>().Rooms();
  const auto found = std::ranges::find_if(rooms, [&](const RoomData* room) {
    return room->RoomState == RoomState::Built && !RoomController::IsRoomBroken(*room) &&
           wanted(room->RoomConfig->room_category);
  });
  return found == rooms.end() ? nullptr : *found;
}

}  // namespace

bool Breakdowns::IsLessonRunning() { return The<GuideData>().RunningGuideGroupIds.Contains(GuideFixId); }

void Breakdowns::InitBreakdowns() { lastLook = Now(); }

void Breakdowns::LoopCheckRoomBroken() {
  const int64_t now = Now();
  // Many frames fall into the same second. After a longer pause there is still just one look, so
  // the time missed adds no wear.
  if (now == lastLook) return;
  lastLook = now;
  for (RoomData* const room : The<FloorModel>().Rooms()) {
    // Comes before the test below, so that a room that breaks now calls for help in the same look.
    BreakSometimes(*room, now);
    if (RoomController::IsRoomBroken(*room)) {
      CallForRepair(*room);
    } else if (RoomController::IsOffice(*room) && room->RoomState == RoomState::Built) {
      // Offices wear with time, by the number counted here at each look, and not while they are
      // broken.
      room->UseCount += RoomController::GetFurnitureNum(room->RoomName, FloorModel::_officeDeskId, 1);
    }
  }
}

void Breakdowns::BreakSometimes(RoomData& room, int64_t now) {
  for (const tEmergency& emergency : Table<tEmergency>::TableValues()) {
    // The first row that strikes wins, so the order of the table decides between several.
    if (!Strikes(emergency, room, now)) continue;
    room.BrokenId = emergency.id;
    room.BrokenCDTimer.Set(emergency.id, now + emergency.cool_time);
    return;
  }
}

bool Breakdowns::Strikes(const tEmergency& emergency, const RoomData& room, int64_t now) {
  const std::vector<RoomCategory>& targets = emergency.room_category;
  if (std::ranges::find(targets, room.RoomConfig->room_category) == targets.end()) return false;
  if (RoomController::IsRoomBroken(room) || room.RoomState != RoomState::Built) return false;
  if (RoomController::IsOffice(room) && !RoomController::IsOfficeWorking(room)) return false;
  const int64_t* const rested = room.BrokenCDTimer.Find(emergency.id);
  // The last second still belongs to the rest: broken at 1000 with a cool time of 60, the room can
  // be struck again by this row from 1061 on.
  if (rested && *rested >= now) return false;

  FloorData& floor = The<FloorData>();
  // The first breakdown of a facility is certain once it has been used, so that the lesson about
  // repairs has something to show. This must stay behind all the refusals above, since SetGuideFix
  // spends that one chance.
  if (emergency.id == facilityBreakdown && !floor.IsHadGuideFix && room.UseCount != 0) {
    floor.SetGuideFix();
    return true;
  }
  const int64_t chance = emergency.type == 1 ? ChanceOfOverload(emergency) : ChanceOfWear(emergency, room);
  return chance > 0 && Engine::Random::Play().Below(0, 100) < chance;
}

void Breakdowns::CallForRepair(RoomData& room) {
  // Runs again at each look while the room is broken; this state lets the event go out just once
  // per breakdown.
  if (room.FixingBroken == Fixing::None) {
    room.FixingBroken = Fixing::Waiting;
    EventEmitter::Emit(
        RoomBrokenEvent{.roomName = room.RoomName, .roomId = room.RoomConfig->id, .brokenId = room.BrokenId});
  }
  if (room.IsRequested) return;
  const auto helper = PersonManager::GetRequestServiceEvent();
  // When the helper is busy or there is none, IsRequested stays false and the next look tries
  // again.
  if (!helper || !helper->ServiceRoomName.empty()) return;
  room.IsRequested = true;
  helper->ServiceRoomName = room.RoomName;
  helper->NotifyRequestService();
}

bool Breakdowns::IsBossFree() {
  const auto boss = PersonManager::GetEntityManager();
  return boss && boss->HasFlag(EntityFlag::work) && !boss->HasFlag(EntityFlag::offDuty);
}

bool Breakdowns::IsBossRepairing() {
  const auto boss = PersonManager::GetEntityManager();
  return boss && !boss->ServiceRoomName.empty();
}

bool Breakdowns::SendBossToFix(const std::string& roomName) {
  const RoomData* const room = The<RoomModel>().GetRoomData(roomName);
  if (!room || !RoomController::IsRoomBroken(*room)) return false;
  const auto boss = PersonManager::GetEntityManager();
  // Being free implies that there is a boss, so he is used without another test.
  if (IsBossFree()) {
    boss->ServiceRoomName = roomName;
    boss->NotifyRequestService();
    return true;
  }
  Tips::ShowTips(!boss ? bossNotHere : boss->HasFlag(EntityFlag::offDuty) ? bossOffDuty : bossBusy);
  return false;
}

void Breakdowns::FixBrokenRoomComplete(const std::string& roomName) {
  RoomData* const room = The<RoomModel>().GetRoomData(roomName);
  if (!room || !RoomController::IsRoomBroken(*room)) return;
  // Looked up before the repair, while BrokenId still tells what was wrong. Without a row, the
  // room gets no rest.
  const auto* const emergency = Table<tEmergency>::FindItemByID(room->BrokenId);
  The<FloorData>().FixBrokenRoomComplete(*room, Now() + (emergency ? emergency->cool_time : 0));
  room->IsRequested = false;
  room->FixingBroken = Fixing::None;
  AudioT::PlayGeneralAudio(mendedSound);
  EventEmitter::Emit(RoomStateRefresh{.fromBroken = true, .roomName = roomName});
}

bool Breakdowns::IsPowerCut(const RoomData& room) { return room.BrokenId == powerCut; }

void Breakdowns::EndPowerCuts() {
  for (const RoomData* const room : The<FloorModel>().Rooms())
    if (IsPowerCut(*room)) FixBrokenRoomComplete(room->RoomName);
}

const RoomData* Breakdowns::GMBroken() {
  RoomData* const room = FindWorking(CanBreak);
  // Only marks the room. The next look finds it broken and calls for the repair as usual.
  if (room) room->BrokenId = RoomController::IsOffice(*room) ? officeBreakdown : facilityBreakdown;
  return room;
}

const RoomData* Breakdowns::GMPowerLack() {
  RoomData* const room = FindWorking([](RoomCategory category) { return category == RoomCategory::Office; });
  if (room) room->BrokenId = powerCut;
  return room;
}

}  // namespace Nuvor::Game
