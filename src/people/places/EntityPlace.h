#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "building/RoomController.h"
#include "core/events/PeopleEvents.h"
#include "core/events/RoomEvents.h"
#include "people/minds/Meeting.h"

namespace Nuvor::Game {

// Where one visitor of a facility finds room: a seat, a cubicle, a machine.
struct SingleFurPos {
  int32_t index = 0;         // in the facility, from 1
  int32_t rootHashCode = 0;  // id of the place that the furniture stands on
  uint32_t furId = 0;        // tFurniture id
  bool isEmpty = true;
  Engine::Vector3 pos{0, 0, 0}, face{0, 0, 0};
  std::optional<Engine::Vector3> forcePos;  // where he is while he uses it, if not there
  std::string aniName;
  int32_t orderLayer = 1;
};

// A room that employees visit: toilets, meeting room, rest room, gym, game room. Gives out its seats, and
// lets people queue for them.
class EntityPlace : public Engine::Referable {
 public:
  // The room as it stands in the scene, with its "PlaceEntry": the children are places to queue, the first
  // one before the door.
  EntityPlace(RoomData& room, Engine::Object& node);
  ~EntityPlace() override;

  const std::string RoomName;
  const int32_t FloorBelong;
  const EPlaceType ePlaceType;
  const Tables::tRoomType& Config() const { return *room.RoomConfig; }

  // Every frame.
  void OnUpdate();

  // Somebody stands at the door. When there is a seat, EmployeeToPlaceFurPosEvent gives it to him within the
  // call; else he is told where to wait.
  std::optional<Engine::Vector3> IsCanDirectToFurPos(uint32_t entityUID);
  // He no longer waits.
  void LeaveQueue(uint32_t entityUID);

  bool HasEmptyFurPos() const;
  bool IsInUse() const;  // by somebody who sits or waits there
  void SetSingleFurPosEmpty(int32_t index);
  // What using a seat gives: the furniture's own part and that of the whole room.
  RoomController::PlaceFurBuff GetPlaceBuf(int32_t index) const;
  void AddUse() { ++room.UseCount; }

  Engine::Vector3 GetLocationFace() const { return locationFace; }  // looked at by who comes in

  Meeting meeting;  // in a meeting room

 private:
  void OnPlaceNewFur(PlaceNewFurEvent& event);
  void AddSeats(const Engine::Object& piece, const PlaceNewFurEvent& event);
  bool GiveSeat(uint32_t entityUID);
  void MoveQueue();
  void CheckMeeting();
  Engine::Vector3 QueuePos(size_t position) const;

  RoomData& room;
  Engine::Ref<Engine::Object> node;
  std::vector<Engine::Vector3> queuePoints;
  Engine::Vector3 locationFace{0, 0, 0};
  std::vector<std::shared_ptr<SingleFurPos>> seats;
  std::vector<uint32_t> queue;  // uids, the first one is next
  double lastCheck = 0;
};

}  // namespace Nuvor::Game
