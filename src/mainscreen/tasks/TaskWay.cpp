#include "mainscreen/tasks/TaskWay.h"

#include <algorithm>
#include <functional>
#include <optional>
#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/newroom/NewRoom.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/tasks/Task.h"
#include "mainscreen/tasks/TaskInfo.h"
#include "mainscreen/tasks/TenantWay.h"
#include "mainscreen/tasks/TownWay.h"
#include "rooms/RoomAdvice.h"

namespace Nuvor::Game {
namespace {

using Tables::tTask;

const TextId notOpenText{1645};

using Place = std::optional<size_t>;  // in the list of the panel

bool IsDone(const tTask& task) {
  Task state(task);
  state.Refresh();
  return state.IsFinish();
}

// The room panel opens on what the task wants there, and goes on to the next until it is done.
void GoToPlace(const tTask& task, uint32_t roomId, const std::function<Place(RoomData&)>& find) {
  RoomData* const room = The<RoomModel>().GetRoomData(roomId);
  if (!room) return;
  RoomController::JumpTo(room->RoomName);
  if (room->RoomState != RoomState::Built) return;
  Framework::EventEmitter::Emit(ChangeFurIndexEvent{
      .index = static_cast<int32_t>(find(*room).value_or(0)), .next = [&task, roomId, find] {
        RoomData* const now = The<RoomModel>().GetRoomData(roomId);
        return now && !IsDone(task) ? find(*now) : std::nullopt;
      }});
}

void GoToFurniture(const tTask& task, uint32_t roomId, uint32_t category, uint32_t level) {
  GoToPlace(task, roomId,
            [=](RoomData& room) { return RoomController::FindPlaceBelow(room, category, level); });
}

// Who has no place to work yet needs that first.
Place FindStaff(const tTask& task, RoomData& room) {
  const uint32_t kind = TaskInfo::Need(task, 2), roomId = room.RoomConfig->id;
  const TaskJump person = The<FloorModel>().FindStaffInRoom(roomId, kind, TaskInfo::Need(task, 1));
  if (std::cmp_not_equal(person.roomid, roomId)) return {};
  const auto* const next = RoomController::GetStaffConfigByCateAndLvl(kind, person.furLvl + 1);
  const auto* const seat =
      next ? Table<Tables::tFurniture>::FindItemByID(static_cast<uint32_t>(next->hire_condition)) : nullptr;
  const auto category = static_cast<uint32_t>(seat ? seat->furniture_id : 0);
  const auto level = static_cast<uint32_t>(seat ? seat->level : 0);
  if (seat && !RoomController::HasHireFur(room, category, level))
    return RoomController::FindPlaceBelow(room, category, level);
  return static_cast<size_t>(person.furindex);
}

// Another one may come first.
void GoToRoom(const RoomData* room) {
  while (NewRoom::MayBuild(*room) == NewRoom::Answer::RoomFirst) {
    const RoomData* const first =
        The<RoomModel>().GetRoomData(static_cast<uint32_t>(room->RoomConfig->unlock_room));
    if (!first || first == room) break;
    room = first;
  }
  RoomController::JumpTo(room->RoomName);
}

// When all rooms are as good as they may be yet, another one has stars, or else the next house. At last only
// those are left whom the player hasn't overtaken.
void GoToMoreStars() {
  const auto& rooms = The<FloorModel>().Rooms();
  const auto next = std::ranges::find_if(rooms, [](const RoomData* room) {
    const NewRoom::Answer answer = NewRoom::MayBuild(*room);
    return answer == NewRoom::Answer::Yes || answer == NewRoom::Answer::Cash;
  });
  if (next != rooms.end()) return RoomController::JumpTo((*next)->RoomName);
  if (!TownWay::ToNextHouse()) ControllerManager::OpenIfClosed(SystemEntry::Bank);
}

void GoToCheapestStar(const tTask& task) {
  if (TenantWay::ToWaitingLevel()) return;
  std::optional<RoomAdvice::Star> cheapest;
  uint32_t roomId = 0;
  for (RoomData* const room : The<FloorModel>().Rooms()) {
    const auto star = RoomAdvice::NextStar(*room);
    if (!star || (cheapest && cheapest->price <= star->price)) continue;
    cheapest = star;
    roomId = room->RoomConfig->id;
  }
  if (!cheapest) return GoToMoreStars();
  GoToPlace(task, roomId, [&task](RoomData& room) -> Place {
    if (task.taskType != TaskType::upgStar && TaskInfo::StarsMissing(task) == 0) return {};
    const auto star = RoomAdvice::NextStar(room);
    return star ? Place(star->begin) : std::nullopt;
  });
}

void GoToRoomPanel(const tTask& task) {
  const auto need = [&](size_t place) { return TaskInfo::Need(task, place); };
  FloorModel& floor = The<FloorModel>();
  switch (task.taskType) {
    case TaskType::unlockRoom:  // in a later building it has another number, but the same name
      return TaskInfo::RoomOf(task) ? GoToRoom(TaskInfo::RoomOf(task)) : Tips::ShowTips(notOpenText);
    case TaskType::getStreamer:
      return TenantWay::ToNew();
    case TaskType::upgStreamer:
      return TenantWay::ToLevel(0, static_cast<int32_t>(need(1)));
    case TaskType::upgTargetStreamer:
      return TenantWay::ToLevel(static_cast<int32_t>(need(1)), static_cast<int32_t>(need(2)));
    case TaskType::buyFur:
      return GoToFurniture(task, floor.GetRoomIdByFurId(need(2), need(1)), need(2), need(1));
    case TaskType::getStaff:
      return GoToPlace(task, floor.GetRoomIdByStaff(static_cast<int32_t>(need(0))),
                       [&task](RoomData& room) { return FindStaff(task, room); });
    case TaskType::upgStar:
      return GoToCheapestStar(task);
    case TaskType::roomBuyFur:
      return GoToFurniture(task, floor.FindFurInRoom(need(0), static_cast<int32_t>(need(1)), need(3)),
                           need(3), need(2));
    default:
      return;
  }
}

}  // namespace

void TaskWay::DoJump(const tTask& task) {
  if (task.ifIndex != 1) return;
  if (TaskInfo::StarsMissing(task) > 0) return GoToCheapestStar(task);
  if (task.toPage == SystemEntry::RoomInfo) GoToRoomPanel(task);
  if (task.toPage == SystemEntry::CityMap) TownWay::To(TaskInfo::Need(task, 0));
}

}  // namespace Nuvor::Game
