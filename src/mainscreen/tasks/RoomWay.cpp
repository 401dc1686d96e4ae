/*
 * Builds the trips for tasks about rooms, furniture and staff. Each public method reads the
 * numbers of its task and picks a room; ToPlace then decides whether the way leads to a larger
 * house, to building the room, or into it. Inside a built room, a search function names the next
 * place in the panel, and is asked again after each step until the task is done.
 */
#include "mainscreen/tasks/RoomWay.h"

#include <optional>
#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/newroom/NewRoom.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"
#include "mainscreen/tasks/StarWay.h"
#include "mainscreen/tasks/Task.h"
#include "mainscreen/tasks/TaskInfo.h"
#include "mainscreen/tasks/TownWay.h"
#include "rooms/RoomAdvice.h"

namespace Nuvor::Game {
namespace {

using Tables::tTask;
using Place = std::optional<size_t>;  // in the list of the panel

bool IsDone(const tTask& task) {
  // Works on a fresh Task made from the row, so the answer reflects the state of the moment and
  // not what a panel last showed.
  Task state(task);
  state.Refresh();
  return state.IsFinish();
}

// Or to the stars that it takes.
Trip ToLargerHouse() {
  // An empty Trip counts as false. Stars are the second choice, and without a next house the
  // result is empty too.
  if (Trip way = TownWay::ToNextHouse()) return way;
  const Tables::tProperty* const house = TownWay::NextHouse();
  return house ? StarWay::To(static_cast<uint32_t>(house->starNeed)) : Trip();
}

Trip ToPlace(const tTask& task, uint32_t roomId, const std::function<Place(RoomData&)>& find) {
  // The room is judged now, but the trip keeps only its id and looks it up again. It also keeps a
  // reference to task, so the row must outlive the trip.
  const RoomData* const room = The<RoomModel>().GetRoomData(roomId);
  if (!room) return ToLargerHouse();
  if (room->RoomState != RoomState::Built) return RoomWay::ToNewRoom(*room);
  return [&task, roomId, find] {
    // Goes along in the event, so that its receiver can ask for the following place. No value ends
    // the guidance: the room is gone, the task is done, or find has nothing more.
    const auto next = [&task, roomId, find] {
      RoomData* const now = The<RoomModel>().GetRoomData(roomId);
      return now && !IsDone(task) ? find(*now) : std::nullopt;
    };
    RoomController::JumpTo(The<RoomModel>().GetRoomData(roomId)->RoomName);
    if (const Place place = next()) {
      Framework::EventEmitter::Emit(ChangeFurIndexEvent{.index = static_cast<int32_t>(*place), .next = next});
    }
  };
}

Trip ToPiece(const tTask& task, uint32_t roomId, uint32_t category, int32_t level) {
  return ToPlace(task, roomId, [=](RoomData& room) {
    const auto way = RoomAdvice::NextPiece(room, category, level);
    return way ? Place(way->begin) : std::nullopt;
  });
}

// Who has no place to work yet needs that first.
Place FindStaff(const tTask& task, RoomData& room) {
  const uint32_t kind = TaskInfo::Need(task, 2), roomId = room.RoomConfig->id;
  const TaskJump person = The<FloorModel>().FindStaffInRoom(roomId, kind, TaskInfo::Need(task, 1));
  // The two differ in sign, and a plain comparison would take -1 for the largest unsigned number.
  if (std::cmp_not_equal(person.roomid, roomId)) return {};
  // For somebody at level 2, the row of level 3 is looked up, and its hire_condition names the
  // furniture needed. If the room lacks that piece, the way leads to it; once it is there, the
  // next call leads to the person. Without a next level, it leads to the person at once.
  const auto* const next = RoomController::GetStaffConfigByCateAndLvl(kind, person.furLvl + 1);
  const auto* const seat =
      next ? Table<Tables::tFurniture>::FindItemByID(static_cast<uint32_t>(next->hire_condition)) : nullptr;
  const auto category = static_cast<uint32_t>(seat ? seat->furniture_id : 0);
  const auto level = static_cast<uint32_t>(seat ? seat->level : 0);
  if (seat && !RoomController::HasHireFur(room, category, level))
    return RoomController::FindPlaceBelow(room, category, level);
  return static_cast<size_t>(person.furindex);
}

}  // namespace

const RoomData& RoomWay::FirstFor(const RoomData& room) {
  const RoomData* first = &room;
  // If C waits for B and B for A, the walk goes from C to A and ends there, as A waits for no
  // room. It also ends at a room that is unknown or names itself. The result may be the argument
  // itself, so it lives no longer than that.
  while (NewRoom::MayBuild(*first) == NewRoom::Answer::RoomFirst) {
    const RoomData* const before =
        The<RoomModel>().GetRoomData(static_cast<uint32_t>(first->RoomConfig->unlock_room));
    if (!before || before == first) break;
    first = before;
  }
  return *first;
}

Trip RoomWay::ToNewRoom(const RoomData& room) {
  const RoomData& first = FirstFor(room);
  // Asked of the first room in the chain, since the stars for a later one don't matter before this
  // one stands.
  if (NewRoom::MayBuild(first) == NewRoom::Answer::Stars)
    return StarWay::To(static_cast<uint32_t>(first.RoomConfig->star));
  // Captures the name alone, so the trip doesn't depend on the room's data.
  return [name = first.RoomName] { RoomController::JumpTo(name); };
}

// In a later building the room has another number, but the same name.
Trip RoomWay::ToBuild(const tTask& task) {
  const RoomData* const room = TaskInfo::RoomOf(task);
  return room ? ToNewRoom(*room) : ToLargerHouse();
}

Trip RoomWay::ToFurniture(const tTask& task) {
  const uint32_t level = TaskInfo::Need(task, 1), category = TaskInfo::Need(task, 2);
  const auto wanted = static_cast<int32_t>(level);
  // Rooms that can still take a wanted piece are preferred. When there is none, the room is found
  // by category and level instead.
  const RoomData* const cheapest =
      RoomAdvice::CheapestRoom([=](RoomData& room) { return RoomAdvice::NextPiece(room, category, wanted); });
  const uint32_t id =
      cheapest ? cheapest->RoomConfig->id : The<FloorModel>().GetRoomIdByFurId(category, level);
  return ToPiece(task, id, category, wanted);
}

Trip RoomWay::ToFurnitureOfRoom(const tTask& task) {
  // The numbers are ordered differently from ToFurniture: level is at 2 and category at 3, where
  // that one has them at 1 and 2.
  const uint32_t count = TaskInfo::Need(task, 1), category = TaskInfo::Need(task, 3);
  const uint32_t room =
      The<FloorModel>().FindFurInRoom(TaskInfo::Need(task, 0), static_cast<int32_t>(count), category);
  return ToPiece(task, room, category, static_cast<int32_t>(TaskInfo::Need(task, 2)));
}

Trip RoomWay::ToStaff(const tTask& task) {
  const uint32_t room = The<FloorModel>().GetRoomIdByStaff(static_cast<int32_t>(TaskInfo::Need(task, 0)));
  // FindStaff runs anew for each step, so a missing seat comes first and the person after it.
  return ToPlace(task, room, [&task](RoomData& now) { return FindStaff(task, now); });
}

}  // namespace Nuvor::Game
