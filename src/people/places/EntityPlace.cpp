/*
 * Gives the visitors of one facility a seat or a place in its queue. Seats arise when an event
 * reports new furniture; a visitor at the door then calls IsCanDirectToFurPos, which either hands
 * him a seat by event or returns where to wait. OnUpdate serves the queue from its front. A seat
 * stays taken until SetSingleFurPosEmpty frees it. Its index is its position in the list plus one,
 * so seats must not be removed or reordered.
 */
#include "people/places/EntityPlace.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "building/GameTimeManager.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "people/PersonManager.h"
#include "people/places/PlaceFur.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref, Engine::Vector3;
using Framework::EventEmitter;

EPlaceType PlaceTypeOf(const RoomData& room) {
  switch (room.RoomConfig->room_category) {
    case RoomCategory::MeetingRoom:
      return EPlaceType::Meeting;
    case RoomCategory::RestRoom:
      return EPlaceType::RestRoom;
    case RoomCategory::Gym:
      return EPlaceType::Gym;
    case RoomCategory::GameRoom:
      return EPlaceType::Entertainment;
    // Whatever category isn't listed counts as a toilet, so only facilities should get here;
    // PlaceManager::Init filters for them.
    default:
      return EPlaceType::Toilet;
  }
}

}  // namespace

EntityPlace::EntityPlace(RoomData& room, Object& node)
    : RoomName(room.RoomName),
      FloorBelong(room.RoomConfig->floor_belong),
      ePlaceType(PlaceTypeOf(room)),
      room(room),
      node(node) {
  // The order of the children is the order of the queue. QueuePos needs at least one point,
  // MoveQueue two different ones.
  for (const Ref<Object>& point : node.Find("PlaceEntry")->Children()) {
    queuePoints.push_back(point->WorldPosition());
  }
  if (const Ref<Object> face = node.Find("location/face")) locationFace = face->WorldPosition();
  EventEmitter::Register<&EntityPlace::OnPlaceNewFur>(this);
}

EntityPlace::~EntityPlace() { EventEmitter::Unregister<&EntityPlace::OnPlaceNewFur>(this); }

// --- Seats

void EntityPlace::OnPlaceNewFur(PlaceNewFurEvent& event) {
  if (event.roomName != RoomName) return;
  bool isKnown = false;
  // Goes through all seats without stopping at a match, since one piece can have several. Their
  // taken state stays as it is when the piece is replaced.
  for (const auto& seat : seats) {
    if (seat->rootHashCode != event.hashCode) continue;
    seat->furId = event.furId;  // a better piece has the same seats
    isKnown = true;
  }
  if (isKnown) return;
  for (const Ref<Object>& slot : node->Find("furniture")->Children()) {
    // The piece itself hangs two levels below its slot, and its children are the candidates for
    // seats.
    if (slot->Id() == event.hashCode) AddSeats(*slot->Child(0)->Child(0), event);
  }
}

void EntityPlace::AddSeats(const Object& piece, const PlaceNewFurEvent& event) {
  for (const Ref<Object>& place : piece.Children()) {
    const Ref<PlaceFur> use = place->Get<PlaceFur>();
    // Children without a PlaceFur are mere parts of the piece.
    if (!use) continue;
    SingleFurPos seat;
    seat.index = static_cast<int32_t>(seats.size()) + 1;
    seat.rootHashCode = event.hashCode;
    seat.furId = event.furId;
    seat.pos = place->WorldPosition();
    seat.face = place->Child(0)->WorldPosition();
    if (const Ref<Object> forced = place->Find("forcePos")) seat.forcePos = forced->WorldPosition();
    seat.aniName = use->aniName;
    seat.orderLayer = use->orderLayer;
    seats.push_back(std::make_shared<SingleFurPos>(seat));
  }
}

bool EntityPlace::HasEmptyFurPos() const {
  return std::ranges::any_of(seats, [](const auto& seat) { return seat->isEmpty; });
}

bool EntityPlace::IsInUse() const {
  return !queue.empty() || std::ranges::any_of(seats, [](const auto& seat) { return !seat->isEmpty; });
}

// Any of the free ones.
bool EntityPlace::GiveSeat(uint32_t entityUID) {
  const auto isEmpty = [](const auto& seat) { return seat->isEmpty; };
  const auto free = static_cast<int32_t>(std::ranges::count_if(seats, isEmpty));
  if (free == 0) return false;
  auto seat = seats.begin();
  // Draws how many free seats to skip: if only seats 1 and 4 are free and the draw is 1, the loop
  // passes seat 1 and stops at 4. It needs no test for the end, because at least one seat is free.
  for (int32_t skipped = Engine::Random::Play().Below(0, free);; ++seat) {
    if (isEmpty(*seat) && skipped-- == 0) break;
  }
  (*seat)->isEmpty = false;
  // The seat is marked as taken before this, so whoever handles the event no longer finds it free.
  EventEmitter::Emit(
      EmployeeToPlaceFurPosEvent{.entityUID = entityUID, .ePlaceType = ePlaceType, .singleFurPos = *seat});
  return true;
}

void EntityPlace::SetSingleFurPosEmpty(int32_t index) {
  // The index counts from 1; at() throws for one without a seat, 0 included.
  seats.at(static_cast<size_t>(index - 1))->isEmpty = true;
}

RoomController::PlaceFurBuff EntityPlace::GetPlaceBuf(int32_t index) const {
  RoomController::PlaceFurBuff buff = RoomController::GetRoomFurBuff(room);
  const auto* const row =
      Table<Tables::tFurniture>::FindItemByID(seats.at(static_cast<size_t>(index - 1))->furId);
  // Without a table row for the furniture, the room's own part is all there is.
  if (!row) return buff;
  buff.pleasure += row->pleasure;
  buff.addexp += row->addexp;
  buff.time += row->time;
  return buff;
}

// --- The queue

std::optional<Vector3> EntityPlace::IsCanDirectToFurPos(uint32_t entityUID) {
  // A newcomer gets a seat directly only while nobody waits, so he can't overtake the queue. The
  // empty result means that the seat has already been given.
  if (queue.empty() && !RoomController::IsRoomBroken(room) && GiveSeat(entityUID)) return {};
  // Asking again keeps the old place instead of adding a second one.
  if (std::ranges::find(queue, entityUID) == queue.end()) queue.push_back(entityUID);
  return QueuePos(static_cast<size_t>(std::ranges::find(queue, entityUID) - queue.begin()));
}

void EntityPlace::LeaveQueue(uint32_t entityUID) {
  if (std::erase(queue, entityUID) > 0) MoveQueue();
}

// The last ones share a place.
Vector3 EntityPlace::QueuePos(size_t position) const {
  // With 3 points, positions 2, 3 and 4 all stand at index 2.
  return queuePoints[std::min(position, queuePoints.size() - 1)];
}

void EntityPlace::MoveQueue() {
  // Everybody looks from the second point towards the first. Those beyond the last point get no
  // event, since their place hasn't changed.
  const Vector3 ahead = glm::normalize(queuePoints[0] - queuePoints[1]);
  for (size_t i = 0; i < std::min(queue.size(), queuePoints.size()); ++i) {
    EventEmitter::Emit(
        RefresPlaceQueueEvent{.entityUID = queue[i], .pos = QueuePos(i), .face = QueuePos(i) + ahead});
  }
}

// One a second gets a seat.
void EntityPlace::OnUpdate() {
  const double now = Framework::TimerMgr::RealtimeSinceStartup();
  if (now - lastCheck < 1) return;
  lastCheck = now;
  if (!meeting.MeetingByRoom().empty()) CheckMeeting();
  // In a broken room the queue stays as it is, and moves on after the repair.
  if (queue.empty() || RoomController::IsRoomBroken(room) || !HasEmptyFurPos()) return;
  const uint32_t next = queue.front();
  // Taken out before the lookup, so somebody who no longer exists can't block the others; the seat
  // then waits for the next check.
  queue.erase(queue.begin());
  if (PersonManager::GetEntityByUID(next)) GiveSeat(next);
  MoveQueue();
}

// The room would stay taken when the office has moved out, or somebody never came.
void EntityPlace::CheckMeeting() {
  const RoomData* const office = The<RoomModel>().GetRoomData(meeting.MeetingByRoom());
  // End clears the room name too, which stops these checks until another meeting begins.
  if (!office || office->CompanyId == 0 || meeting.Day() != GameTimeManager::GetCurrGameTime().day)
    meeting.End();
}

}  // namespace Nuvor::Game
