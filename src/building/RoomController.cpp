/*
 * Answers questions about rooms, mostly by name, and takes them from not built through building to
 * built. The methods look a room up in the RoomModel, check its state, change it and then announce
 * the change by events. Questions about furniture join the room's list of places with the table
 * rows of their category and level. The RoomEntity objects of the scene are a separate store,
 * owned here from AddRoomEntity until ReleaseRoomEntity.
 */
#include "building/RoomController.h"

#include <algorithm>
#include <ranges>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "core/events/StoryEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "presentation/audio/AudioT.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tFurniture;
using Tables::tFurnitureType;
using Tables::tPropertyStaff;

const SoundId openSound{50}, workSound{11}, endSound{51};
constexpr double untilWork = 0.6;  // seconds

// Higher levels count too: with desks of levels 1, 2 and 3, asking for level 2 gives 2. Places
// whose IsHere is false are left out.
int32_t CountFurniture(const RoomData& room, uint32_t category, uint32_t lvl) {
  return static_cast<int32_t>(std::ranges::count_if(room.ListFurData, [&](const Furniture& furniture) {
    return furniture.IsHere && furniture.Category == category && furniture.Lvl >= lvl;
  }));
}

// Rent asks for all furniture of the house, so this takes no memory.
template <class Row>
const Row* FindRow(uint32_t category, uint32_t lvl) {
  // Both tables are searched by a column of this name, so one template serves furniture and staff.
  for (const uint32_t id : Table<Row>::FindIdsByMatch("furniture_id", category)) {
    const Row* const row = Table<Row>::FindItemByID(id);
    if (row && std::cmp_equal(row->level, lvl)) return row;
  }
  // Also reached when a caller merely tries whether there is a next level, so such a question
  // leaves an error in the log.
  Engine::Log::Error("{0} {1}", category, lvl);
  return nullptr;
}

// The operation is 1 when the work starts and 2 when it ends.
void ReportBuilding(const RoomData& room, int32_t operation) {
  GameAnalytics::NewBusinessEvent("build_upgrade",
                                  {{"build_id", std::to_string(room.RoomConfig->id)},
                                   {"build_level", 1},
                                   {"operation_type", operation},
                                   {"scene_id", std::to_string(The<FloorData>().BuildingId)}});
}

}  // namespace

void RoomController::Init() { roomModel = GamePlayer::MainPlayer()->GetModel<RoomModel>(); }

// --- State

bool RoomController::IsRoomUnLock(const std::string& roomName) {
  const RoomData* const room = roomModel->GetRoomData(roomName);
  return room && room->RoomState == RoomState::Built;
}

int32_t RoomController::GetBelongFloor(const std::string& roomName) {
  const RoomData* const room = roomModel->GetRoomData(roomName);
  return room ? room->RoomConfig->floor_belong : 1;
}

bool RoomController::IsOfficeWorking(const RoomData& room) {
  // A tenant alone isn't enough: while its people aren't on duty, the office doesn't count as
  // working.
  return room.CompanyId != 0 && room.WorkState == WorkState::OnDuty;
}

bool RoomController::HasAllDeskNeed(const RoomData& room) {
  // Asking for level 1 shuts out places that are still empty.
  return CountFurniture(room, FloorModel::_officeDeskId, 1) >= room.RoomConfig->deskNeed;
}

bool RoomController::IsFurnished(const RoomData& room) {
  // Level 0 means an empty place, so a list with entries doesn't prove that a piece stands there.
  return std::ranges::any_of(room.ListFurData, [](const Furniture& place) { return place.Lvl > 0; });
}

WorkState RoomController::GetWorkState(const std::string& roomName) {
  const RoomData* const room = roomModel->GetRoomData(roomName);
  return room ? room->WorkState : WorkState::Unknown;
}

void RoomController::SetWorkState(const std::string& roomName, WorkState state) {
  if (RoomData* const room = roomModel->GetRoomData(roomName)) room->WorkState = state;
}

Fixing RoomController::GetFixingBrokenState(const std::string& roomName) {
  const RoomData* const room = roomModel->GetRoomData(roomName);
  return room ? room->FixingBroken : Fixing::None;
}

void RoomController::SetFixingBroken(const std::string& roomName, Fixing state) {
  if (RoomData* const room = roomModel->GetRoomData(roomName)) room->FixingBroken = state;
}

bool RoomController::IsRequestRoom(const std::string& roomName) {
  const RoomData* const room = roomModel->GetRoomData(roomName);
  return room && room->IsRequested;
}

void RoomController::SetRequestProperty(const std::string& roomName, bool isRequested) {
  if (RoomData* const room = roomModel->GetRoomData(roomName)) room->IsRequested = isRequested;
}

// --- Furniture and staff

Furniture& RoomController::GetFurnitureData(RoomData& room, uint32_t category, uint32_t index) {
  const auto found = std::ranges::find_if(room.ListFurData, [&](const Furniture& furniture) {
    return furniture.Category == category && furniture.Index == index;
  });
  if (found != room.ListFurData.end()) return *found;
  return room.ListFurData.emplace_back(Furniture{index, category});
}

const Furniture* RoomController::GetFurnitureByCategoryAndIndex(const RoomData& room, uint32_t category,
                                                                uint32_t index) {
  // Goes in the order of the list, so among several higher numbers the first entry wins, not the
  // nearest number. Nothing is added to the room.
  const auto found = std::ranges::find_if(room.ListFurData, [&](const Furniture& furniture) {
    return furniture.Category == category && furniture.Index >= index;
  });
  return found == room.ListFurData.end() ? nullptr : &*found;
}

int32_t RoomController::GetFurnitureNum(const std::string& roomName, uint32_t category, uint32_t lvl) {
  const RoomData* const room = roomModel->GetRoomData(roomName);
  return room ? CountFurniture(*room, category, lvl) : 0;
}

bool RoomController::HasHireFur(const RoomData& room, uint32_t category, uint32_t lvl) {
  return CountFurniture(room, category, lvl) > 0;
}

bool RoomController::HasHireStaff(const RoomData& room, uint32_t kind, uint32_t lvl) {
  // The kind is matched with PersonId, and a higher level than the one asked for is enough.
  return std::ranges::any_of(room.ListPropertyPersonData, [&](const auto& person) {
    return person->PersonId == kind && person->Lvl >= lvl;
  });
}

std::shared_ptr<PropertyPersonData> RoomController::GetPersonDataByFurIndex(const RoomData& room,
                                                                            uint32_t furCategory,
                                                                            uint32_t furIndex) {
  // Searched from the end, so if two entries name the same place, the later one is found.
  const auto latestFirst = std::views::reverse(room.ListPropertyPersonData);
  const auto found = std::ranges::find_if(latestFirst, [&](const auto& person) {
    return person->FurCategory == furCategory && person->FurIndex == furIndex;
  });
  return found == latestFirst.end() ? nullptr : *found;
}

// The manager room lists seats and staff side by side; elsewhere staff name the position of their seat, which
// is also its number.
std::pair<uint32_t, uint32_t> RoomController::SeatOfStaff(const Tables::tRoomType& row, size_t staff) {
  // With a propertystaff_seat of {4, 2}, staff 1 has index 2. A manager room then reads the
  // category from floor_list[1], other rooms from floor_list[2], and the number returned is 2 in
  // both cases. Where a list is too short, 0 is used instead of reading past its end.
  const auto index =
      static_cast<size_t>(staff < row.propertystaff_seat.size() ? row.propertystaff_seat[staff] : 0);
  const size_t place = row.room_category == RoomCategory::ManagerRoom ? staff : index;
  const int32_t category = place < row.floor_list.size() ? row.floor_list[place][0] : 0;
  return {static_cast<uint32_t>(category), static_cast<uint32_t>(index)};
}

// A row of floor_list has the category first and the number third. GetFurnitureData adds places
// that it doesn't find, which is why the room isn't const. The category is tested first, so no
// places of other categories are added.
std::optional<size_t> RoomController::FindPlaceBelow(RoomData& room, uint32_t category, uint32_t lvl) {
  const Tables::tRoomType::Rows& places = room.RoomConfig->floor_list;
  const auto found = std::ranges::find_if(places, [&](const std::vector<int32_t>& place) {
    return place[0] == static_cast<int32_t>(category) &&
           GetFurnitureData(room, category, static_cast<uint32_t>(place[2])).Lvl < lvl;
  });
  if (found == places.end()) return std::nullopt;
  return static_cast<size_t>(found - places.begin());
}

int32_t RoomController::GetRoomInfoViewFurListItemIndex(uint32_t roomId, uint32_t category, uint32_t lvl) {
  RoomData* const room = roomModel->GetRoomData(roomId);
  // 0 is also the position of the first place, so this answer doesn't tell whether one was found.
  // Use FindPlaceBelow where that matters.
  return room ? static_cast<int32_t>(FindPlaceBelow(*room, category, lvl).value_or(0)) : 0;
}

const tFurniture* RoomController::GetFurConfigByCateAndLvl(uint32_t category, uint32_t lvl) {
  return FindRow<tFurniture>(category, lvl);
}

const tPropertyStaff* RoomController::GetStaffConfigByCateAndLvl(uint32_t kind, uint32_t lvl) {
  return FindRow<tPropertyStaff>(kind, lvl);
}

// FindRow wants the exact level, while this one settles for a lower one: with rows for levels 1 to
// 3, a piece of level 5 gets the row of level 3, and a piece of level 2 its own. Nothing is logged
// when there is no row.
const tFurniture* RoomController::RowOf(const Furniture& place) {
  if (place.Lvl == 0 || !place.IsHere) return nullptr;
  const tFurniture* best = nullptr;
  for (const uint32_t id : Table<tFurniture>::FindIdsByMatch("furniture_id", place.Category)) {
    const tFurniture* const row = Table<tFurniture>::FindItemByID(id);
    // Keeps the best row so far, so the rows needn't be sorted by level.
    if (row && std::cmp_less_equal(row->level, place.Lvl) && (!best || best->level < row->level)) best = row;
  }
  return best;
}

// Adds up the pieces of two types, condition and property. Empty places have no row and add
// nothing, so a room without such furniture gives zeros.
RoomController::PlaceFurBuff RoomController::GetRoomFurBuff(const RoomData& room) {
  PlaceFurBuff buff;
  for (const Furniture& furniture : room.ListFurData) {
    const tFurniture* const row = RowOf(furniture);
    const tFurnitureType* const type = Table<tFurnitureType>::FindItemByID(furniture.Category);
    if (!row || !type ||
        (type->type != FloorModel::type_FUR_CONDITION && type->type != FloorModel::type_FUR_PROPERTY))
      continue;
    buff.pleasure += row->pleasure;
    buff.addexp += row->addexp;
    buff.time += row->time;
  }
  return buff;
}

float RoomController::GetPropertyRoomTimeReduce() {
  const RoomData* const center = roomModel->GetRoomData(RoomModel::propertyCenter);
  return center ? GetRoomFurBuff(*center).time : 0;
}

// --- What happens to rooms

void RoomController::SetRoomExp(const std::string& roomName, int32_t value, Engine::Vector2 viewPos) {
  RoomData* const room = roomModel->GetRoomData(roomName);
  if (!room) return;
  const Tables::tRoomType::Rows& progress = room->RoomConfig->roomProgress;
  const auto level = static_cast<size_t>(room->RoomLvl);
  // Beyond the last row there is no further level to reach, and the progress is dropped.
  if (level >= progress.size()) return;

  // Decided from the old values, before AddRoomExp is told the result. Where 100 is needed and the
  // room has 90, a value of 15 makes 105 and the room goes up, while 5 makes 95 and is merely
  // added.
  const bool isUp = room->RoomExp + value >= progress[level][0];
  The<FloorData>().AddRoomExp(*room, value, isUp);
  if (!isUp) return;
  BagController::AddItem(EAddWay::RoomLvlUp, BagController::id_SOURCE_STAR, 1, viewPos);
  EventEmitter::Emit(RoomUpEvent{.roomName = roomName});
}

// A room that is being built or stands already is left alone, so a second call neither starts its
// time anew nor reports it twice.
void RoomController::NotifyBuildRoom_Start(const std::string& roomName) {
  RoomData* const room = roomModel->GetRoomData(roomName);
  if (!room || room->RoomState != RoomState::NotBuilt) return;
  AudioT::PlayGeneralAudio(openSound);
  // A room that takes no time to build gets no sound of work.
  if (room->RoomConfig->unlock_times > 0)
    Framework::TimerMgr::StartTimeTick(untilWork,
                                       [](Framework::TickInfoBase&) { AudioT::PlayGeneralAudio(workSound); });
  // Hands over the moment when the work ends, not how long it takes: begun at 1000 with 300
  // seconds to go, that is 1300. It comes before the event, which passes on the room's BuildTime.
  The<FloorData>().ChangeRoomState(
      *room, RoomState::Building,
      Framework::DateTimeExtensions::NowSeconds() + room->RoomConfig->unlock_times);
  EventEmitter::Emit(BuildRoomStartEvent{.roomName = roomName,
                                         .roomId = static_cast<int32_t>(room->RoomConfig->id),
                                         .buildTime = room->BuildTime});
  ReportBuilding(*room, 1);
}

// The first call leaves the state Built, so another one for the same room returns at once, without
// a second report and without counting its power twice.
void RoomController::NotifyBuildRoom_End(const std::string& roomName) {
  RoomData* const room = roomModel->GetRoomData(roomName);
  if (!room || room->RoomState != RoomState::Building) return;
  AudioT::PlayGeneralAudio(endSound);
  ReportBuilding(*room, 2);
  // Comes before the power is counted, because HousePower::NextPurchases looks at built rooms, and
  // a listener to the change of power may ask for a value that rests on it.
  The<FloorData>().ChangeRoomState(*room, RoomState::Built, 0);
  The<FloorData>().AddUnlockRoom(room->RoomConfig->id);
  The<FloorModel>().CountPowerOfNewRoom(*room);
  // Sent when state, unlocked rooms and power are up to date, so listeners find the room finished.
  EventEmitter::Emit(
      BuildRoomEndEvent{.roomName = roomName, .roomId = static_cast<int32_t>(room->RoomConfig->id)});
  EventEmitter::Emit(
      ActiveTreeHoleEvent{.eTreeHoldType = ETreeHoldType::UnLockRoom, .objectId = room->RoomConfig->id});
}

void RoomController::JumpTo(const std::string& roomName) {
  const RoomData* const room = roomModel->GetRoomData(roomName);
  if (!room) return;
  EventEmitter::Emit(JumpToRoomEvent{.roomid = room->RoomConfig->id});
}

// --- Rooms in the scene

static Engine::OrderedMap<std::string, std::unique_ptr<RoomEntity>>& Entities() {
  // Made at first use, so it doesn't depend on the order in which files set up their globals.
  static Engine::OrderedMap<std::string, std::unique_ptr<RoomEntity>> entities;
  return entities;
}

// The store takes ownership. GetRoomEntity merely lends a pointer, which mustn't be kept beyond
// ReleaseRoomEntity.
void RoomController::AddRoomEntity(const std::string& roomName, std::unique_ptr<RoomEntity> entity) {
  Entities().Set(roomName, std::move(entity));
}

RoomEntity* RoomController::GetRoomEntity(const std::string& roomName) {
  // Find points to the stored unique_ptr or is null, so that has to be tested before get().
  const auto* const entity = Entities().Find(roomName);
  return entity ? entity->get() : nullptr;
}

void RoomController::ReleaseRoomEntity() { Entities().Clear(); }

void RoomController::OnUpdate() {
  const auto seconds = static_cast<float>(Engine::Clock::gameTime);
  // The loop has nothing to do until a first entity is added, and again after ReleaseRoomEntity.
  for (const auto& [name, entity] : Entities()) entity->food.OnUpdate(seconds);
}

void RoomController::OnRelease() {
  ReleaseRoomEntity();
  // The rooms' data outlive the scene, so duty, repair and request are put back by hand, or the
  // next scene would begin with those of the last. RoomState, BrokenId and the furniture stay as
  // they are.
  for (auto& [name, room] : The<FloorData>().DicRoomData) {
    room.WorkState = WorkState::Unknown;
    room.FixingBroken = Fixing::None;
    room.IsRequested = false;
  }
}

}  // namespace Nuvor::Game
