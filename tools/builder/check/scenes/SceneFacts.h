#pragma once

#include <string>
#include <vector>

#include "builder/check/Content.h"
#include "builder/check/Rooms.h"
#include "building/RoomCategory.h"
#include "building/paths/FloorPathLib.h"
#include "engine/render/Picture.h"
#include "engine/scene/Object.h"

namespace Builder {

// A building's scene as play will have it, with furniture in every place.
struct SceneFacts {
  // Makes it in the current scene.
  SceneFacts(const Content& content, const Nuvor::Game::Tables::tRoomList& building);
  ~SceneFacts();

  // Somebody works there, or uses it for a while.
  struct Seat {
    Engine::Vector3 place;
    bool isWork, looksRight;
    Engine::Ref<Engine::Object> piece;  // of furniture
  };
  struct Room {
    const Nuvor::Game::Tables::tRoomType* row;
    Engine::Ref<Engine::Object> object;
    Engine::Vector3 floor;  // middle of its front edge
    std::vector<Engine::Ref<Engine::Object>> pieces;
    std::vector<Seat> seats;

    const std::string& Name() const { return row->object_name; }
    Nuvor::Game::RoomCategory Category() const { return row->room_category; }
    bool IsOffice() const { return Category() == Nuvor::Game::RoomCategory::Office; }
    bool HasDoor() const { return Category() != Nuvor::Game::RoomCategory::PowerRoom; }
    bool IsOnGround() const { return floor.y < 1; }
  };

  // A picture as it lies in the world.
  struct Drawn {
    Engine::Rectangle place;
    float depth;
    int32_t order;
    std::string name;

    // Whether it is drawn after what has this order and depth.
    bool IsBefore(int32_t otherOrder, float otherDepth) const {
      return order > otherOrder || (order == otherOrder && depth < otherDepth);
    }
  };
  static std::vector<Drawn> PicturesBelow(const Engine::Object& object);

  // Middle of the house to which the place belongs. Houses stand 60 apart.
  static float HouseAt(float x);
  static float HeightOnFloor(const Engine::Vector3& place);

  const Content& content;
  const std::string& name;
  const Rooms tables;
  Engine::Ref<Engine::Object> root;
  std::vector<Room> rooms;
  Nuvor::Game::FloorPathLib routes;
  bool hasYard;  // several houses
};

// What a scene must keep to, so that people find their ways and are seen as they should be.

void CheckWays(const SceneFacts& scene, Problems& problems);    // routes begin and end where others do
void CheckOrder(const SceneFacts& scene, Problems& problems);   // who is drawn before whom
void CheckSpace(const SceneFacts& scene, Problems& problems);   // furniture and people have room
void CheckHouses(const SceneFacts& scene, Problems& problems);  // which rooms share a house
void CheckView(const SceneFacts& scene, Problems& problems);    // what the camera can come to see
void CheckZones(const SceneFacts& scene, Problems& problems);   // doors open only for those who pass
void CheckTimes(const SceneFacts& scene, Problems& problems);   // how long ways take
void CheckHiding(const SceneFacts& scene, Problems& problems);  // nobody appears in plain sight

}  // namespace Builder
