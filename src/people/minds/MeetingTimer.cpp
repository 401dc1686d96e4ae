/*
 * Runs a repeating ticker that offers a meeting when the time of day, the story, the building and
 * a room that gives experience all allow it. Check pauses the ticker after it has emitted an
 * offer, so no other follows until Resume sets it going again. When a condition fails, the ticker
 * runs on and the next tick tries anew.
 */
#include "people/minds/MeetingTimer.h"

#include <algorithm>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/events/ClockEvents.h"
#include "core/tables/GlobalTable.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "story/NPCEventModel.h"

namespace Nuvor::Game {
namespace {

using Framework::TimerMgr;

// Somebody learns something there.
bool HasMeetingRoom() {
  return std::ranges::any_of(The<FloorModel>().Rooms(), [](const RoomData* room) {
    return room->RoomState == RoomState::Built && RoomController::IsMeetingRoom(*room) &&
           The<FloorModel>().GetFurAddExp(room->RoomName) > 0;
  });
}

bool IsOfferedHere() {
  const auto building = static_cast<int32_t>(The<FloorData>().BuildingId);
  return std::ranges::count(tGlobal::ListOf(Setting::MeetingBuildings), building) > 0;
}

}  // namespace

// The ticker holds a callback bound to this object, so it must not outlive it.
MeetingTimer::~MeetingTimer() { TimerMgr::CancelTicker(timer); }

// The first offer comes after two pauses, the next ones after one each.
void MeetingTimer::Start() {
  const std::vector<int32_t>& range = tGlobal::ListOf(Setting::MeetingPauses);
  if (timer != 0 || range.size() < 2) return;
  // The setting is scaled by 60: a range of 5 to 10 gives 300 to 599. Drawn once, so the ticker
  // keeps the same pause for its whole life.
  const int32_t pause = Engine::Random::Play().Below(range[0] * 60, range[1] * 60);
  timer = TimerMgr::StartTimeTick(pause, {}, Framework::TickCallback::Make<&MeetingTimer::Check>(this), {},
                                  INT32_MAX, pause);
}

void MeetingTimer::Resume() { TimerMgr::RecoverTicker(timer); }

void MeetingTimer::Check() {
  if (!GameTimeManager::IsDay() || !The<NPCEventModel>().MayCome(NPCEventModel::meeting) ||
      !IsOfferedHere() || !HasMeetingRoom())
    return;
  Framework::EventEmitter::Emit(MeetingEvent{.isShowed = true});
  TimerMgr::PauseTicker(timer);
}

}  // namespace Nuvor::Game
