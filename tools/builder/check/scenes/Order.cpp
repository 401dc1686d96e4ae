#include <cmath>

#include "builder/check/scenes/SceneFacts.h"
#include "builder/scenes/Measures.h"

namespace Builder {
namespace {

using Engine::Vector3;
using Drawn = SceneFacts::Drawn;
using Room = SceneFacts::Room;
using Seat = SceneFacts::Seat;

constexpr float tolerance = 0.01f;
constexpr float onWall = 2.5f;      // what hangs higher up stands on no floor
constexpr float outOfSight = 0.3f;  // as deep as this people are in the lift or between the houses

// Who works is drawn with order 2 when looking left, 3 when looking right: before those who walk behind the
// desks.
int32_t OrderOf(const Seat& seat) { return seat.looksRight ? 3 : 2; }

void CheckDesks(const SceneFacts& scene, const Room& room, Problems& problems) {
  const std::vector<Drawn> pictures = SceneFacts::PicturesBelow(*room.object->Find("furniture"));
  for (const Seat& seat : room.seats) {
    if (!seat.isWork) continue;
    const Engine::Rectangle body{{seat.place.x - 0.3f, seat.place.y},
                                 {seat.place.x + 0.3f, seat.place.y + 1.1f}};
    for (const Drawn& picture : pictures) {
      const bool overlaps = picture.place.low.x < body.high.x && picture.place.high.x > body.low.x &&
                            picture.place.low.y < body.high.y && picture.place.high.y > body.low.y;
      if (overlaps && picture.depth < seat.place.z && picture.order < OrderOf(seat)) {
        problems.Add(scene.name, "{0}: {1} stands before somebody at work, but is drawn behind", room.Name(),
                     picture.name);
      }
    }
  }
}

// People on the pavement have the order 1, and their heads reach into the ground storey.
void CheckGround(const SceneFacts& scene, const Room& room, Problems& problems) {
  for (const Drawn& picture : SceneFacts::PicturesBelow(*room.object->Find("furniture"))) {
    if (picture.order == 1) continue;
    problems.Add(scene.name, "{0}: {1} would cover people on the pavement: its order must be 1", room.Name(),
                 picture.name);
  }
}

void CheckDepth(const SceneFacts& scene, const std::string& what, Vector3 place, Problems& problems) {
  if (place.z >= outOfSight) {
    if (std::abs(place.x - SceneFacts::HouseAt(place.x)) > 0.301f) {
      problems.Add(scene.name, "{0} leads behind a room, where everybody sees it", what);
    }
    return;
  }
  const float expected = depthOfHeight * SceneFacts::HeightOnFloor(place);
  if (std::abs(place.z - expected) <= tolerance) return;
  problems.Add(scene.name, "{0} has the depth {1}, but so high above the floor it must be {2}", what, place.z,
               expected);
}

// In rooms with desks people walk behind all of them; only the last step leads to the seat.
void CheckAisles(const SceneFacts& scene, const Room& room, Problems& problems) {
  float backRow = 0;
  for (const Seat& seat : room.seats) backRow = std::max(backRow, seat.place.y);
  const auto key = Nuvor::Game::FloorPathByName(room.Name());
  for (const auto& node : scene.routes.listPathNode) {
    if (node.floorPathType != key) continue;
    for (size_t i = 1; i < node.pathInfo.path.size(); ++i) {
      if (node.pathInfo.path[i].y >= backRow) continue;
      problems.Add(scene.name, "the way from {0} of {1} leads through the desks",
                   Engine::WriteAttribute(node.pathInfo.posA), room.Name());
    }
  }
}

}  // namespace

void CheckOrder(const SceneFacts& scene, Problems& problems) {
  for (const Room& room : scene.rooms) {
    CheckDesks(scene, room, problems);
    if (room.IsOnGround()) CheckGround(scene, room, problems);
    if (HasDesks(room.Category())) CheckAisles(scene, room, problems);
    for (const auto& piece : room.pieces) {
      const Vector3 place = piece->WorldPosition();
      if (SceneFacts::HeightOnFloor(place) > onWall) continue;
      CheckDepth(scene, piece->Path(&*scene.root), place, problems);
    }
  }
  for (const auto& node : scene.routes.listPathNode) {
    for (const Vector3& point : node.pathInfo.path)
      CheckDepth(scene, "the way " + node.desc, point, problems);
  }
}

}  // namespace Builder
