#include "mainscreen/tasks/TaskInfo.h"

#include <algorithm>
#include <array>
#include <functional>
#include <optional>
#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/newroom/NewRoom.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/ReturnButton.h"
#include "mainscreen/tasks/Task.h"
#include "presentation/text/LanguageUtility.h"
#include "rooms/RoomAdvice.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;
using Tables::tTask;

const TextId notOpenText{1645};

template <class Row>
std::string NameOf(const Row* row) {
  return row ? LanguageUtility::ToWords(row->name) : "";
}

std::string RoomName(const tTask& task) {
  return NameOf(Table<Tables::tRoomType>::FindItemByID(TaskInfo::Need(task, 0)));
}

// --- Ways to the room panel. What is 0 was told to the player by whoever looked for it.

using Place = std::optional<size_t>;  // in the list of the panel

bool IsDone(const tTask& task) {
  Task state(task);
  state.Refresh();
  return state.IsFinish();
}

// The panel opens on what the task wants there, and goes on to the next until it is done.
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

const RoomData* RoomOf(const tTask& task) {
  const auto* const row = Table<Tables::tRoomType>::FindItemByID(TaskInfo::Need(task, 0));
  return row ? The<RoomModel>().GetRoomData(row->object_name) : nullptr;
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

void GoToTown(const tTask& task) {
  if (!ControllerManager::IsRegistered(SystemEntry::CityMap)) return Tips::ShowTips(notOpenText);
  if (ControllerManager::SystemIsOpened(SystemEntry::CityMap)) return;
  const bool isForBuilding = task.taskType == TaskType::buyBuilding;
  ReturnButton::LeaveFor(SystemEntry::CityMap, isForBuilding ? TaskInfo::Need(task, 0) : 0);
}

// One that waits for a company, or one that isn't there yet, or else the next house.
void GoToOfficeToLet(const tTask& task) {
  const RoomData* toLet = nullptr;
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (!RoomController::IsOffice(*room) || room->CompanyId != 0) continue;
    if (!toLet || (room->RoomState == RoomState::Built && toLet->RoomState != RoomState::Built)) toLet = room;
  }
  toLet ? GoToRoom(toLet) : GoToTown(task);
}

// When all rooms are as good as they may be yet, another one has stars, or else the next house.
void GoToMoreRooms(const tTask& task) {
  const auto& rooms = The<FloorModel>().Rooms();
  const auto next = std::ranges::find_if(rooms, [](const RoomData* room) {
    const NewRoom::Answer answer = NewRoom::MayBuild(*room);
    return answer == NewRoom::Answer::Yes || answer == NewRoom::Answer::Cash;
  });
  next == rooms.end() ? GoToTown(task) : RoomController::JumpTo((*next)->RoomName);
}

void GoToCheapestStar(const tTask& task) {
  std::optional<RoomAdvice::Star> cheapest;
  uint32_t roomId = 0;
  for (RoomData* const room : The<FloorModel>().Rooms()) {
    const auto star = RoomAdvice::NextStar(*room);
    if (!star || (cheapest && cheapest->price <= star->price)) continue;
    cheapest = star;
    roomId = room->RoomConfig->id;
  }
  if (!cheapest) return GoToMoreRooms(task);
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
      return RoomOf(task) ? GoToRoom(RoomOf(task)) : Tips::ShowTips(notOpenText);
    case TaskType::getStreamer:
      return GoToOfficeToLet(task);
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

uint32_t TaskInfo::Need(const tTask& task, size_t place) {
  return place < task.taskRequire.size() ? task.taskRequire[place] : 0;
}

uint32_t TaskInfo::StarsMissing(const tTask& task) {
  int32_t need = 0;
  if (task.taskType == TaskType::unlockRoom) {
    const RoomData* const room = RoomOf(task);
    if (room && room->RoomState == RoomState::NotBuilt) need = room->RoomConfig->star;
  }
  if (task.taskType == TaskType::buyBuilding) {
    const auto* const building = Table<Tables::tProperty>::FindItemByID(Need(task, 0));
    if (building) need = building->starNeed;
  }
  const auto stars = static_cast<int32_t>(BagController::GetStarNum());
  return static_cast<uint32_t>(std::max(need - stars, 0));
}

std::string_view TaskInfo::GetRank(uint32_t lvl) {
  static constexpr std::array<std::string_view, 7> ranks = {"D", "C", "B", "A", "S", "SS", "SSS"};
  return lvl >= 1 && lvl <= ranks.size() ? ranks[lvl - 1] : "";
}

std::string TaskInfo::FormatTaskName(const tTask& task) {
  const auto need = [&](size_t place) { return Need(task, place); };
  switch (task.taskType) {
    case TaskType::unlockRoom:
      return LanguageUtility::ToWords(task.taskCopy, RoomName(task));
    case TaskType::buyBuilding:
      return LanguageUtility::ToWords(task.taskCopy, NameOf(Table<Tables::tProperty>::FindItemByID(need(0))));
    case TaskType::upgTargetStreamer:
      return LanguageUtility::ToWords(task.taskCopy, need(0), GetRank(need(1)), need(2));
    case TaskType::roomBuyFur:
      return LanguageUtility::ToWords(task.taskCopy, RoomName(task), need(1),
                                      NameOf(RoomController::GetFurConfigByCateAndLvl(need(3), need(2))));
    default:
      return LanguageUtility::ToWords(task.taskCopy, need(0), need(1));
  }
}

void TaskInfo::DoJump(const tTask& task) {
  constexpr auto roomPanel = static_cast<uint32_t>(SystemEntry::RoomInfo),
                 cityMap = static_cast<uint32_t>(SystemEntry::CityMap);
  if (task.ifIndex != 1) return;
  if (StarsMissing(task) > 0) return GoToCheapestStar(task);
  if (task.toPage == roomPanel) GoToRoomPanel(task);
  if (task.toPage == cityMap) GoToTown(task);
}

}  // namespace Nuvor::Game
