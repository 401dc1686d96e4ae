/*
 * Checks that furniture and people fit into their rooms. The box of a room gives its walls, and
 * against these the fronts of the furniture and the places of standing people are measured. Pieces
 * are also compared with each other, and people at work with those who sit before them. CheckSpace
 * leaves out rooms without such a box altogether, even for the faces, which don't need the walls.
 */
#include <algorithm>
#include <cmath>

#include "builder/check/scenes/SceneFacts.h"
#include "engine/physics/Area.h"

namespace Builder {
namespace {

using Engine::Rectangle;
using Engine::Vector2;
using Engine::Vector3;
using Room = SceneFacts::Room;
using Seat = SceneFacts::Seat;

// Side walls lean in; people keep clear of them.
constexpr float wallTolerance = 0.05f, personToWall = 0.56f;

// The length that two ranges share: 0 to 2 and 1 to 3 give 1. Ranges that lie apart would give a
// negative length, which becomes 0.
float Overlap(float low, float high, float otherLow, float otherHigh) {
  return std::max(0.0f, std::min(high, otherHigh) - std::max(low, otherLow));
}

struct Piece {
  std::string name;
  float height;  // of its foot, or of where it hangs
  float left, right;
};

// The width comes from the first picture below model/Front, so there must be one. Pieces without a
// Front are left out and can't collide with anything.
std::vector<Piece> PiecesOf(const Room& room) {
  std::vector<Piece> pieces;
  for (const auto& object : room.pieces) {
    const auto front = object->Find("model/Front");
    if (!front) continue;
    const Rectangle place = SceneFacts::PicturesBelow(*front).front().place;
    pieces.push_back(
        {object->Parent()->Parent()->Name(), object->WorldPosition().y, place.low.x, place.high.x});
  }
  return pieces;
}

void CheckPieces(const SceneFacts& scene, const Room& room, Rectangle walls, Problems& problems) {
  const std::vector<Piece> pieces = PiecesOf(room);
  for (size_t i = 0; i < pieces.size(); ++i) {
    const Piece& piece = pieces[i];
    if (piece.left < walls.low.x - wallTolerance || piece.right > walls.high.x + wallTolerance) {
      problems.Add(scene.name, "{0}: {1} stands in the wall", room.Name(), piece.name);
    }
    for (size_t j = 0; j < i; ++j) {
      const Piece& other = pieces[j];
      if (std::abs(piece.height - other.height) > 0.2f) continue;  // another row
      const float common = Overlap(piece.left, piece.right, other.left, other.right);
      // They may share a tenth of the narrower one: of widths 2 and 1, up to 0.1 is let pass.
      if (common <= 0.1f * std::min(piece.right - piece.left, other.right - other.left)) continue;
      problems.Add(scene.name, "{0}: {1} and {2} stand in the same place", room.Name(), other.name,
                   piece.name);
    }
  }
}

// Heads are 0.6 wide and high; who sits in front covers from the shoulders up.
void CheckFaces(const SceneFacts& scene, const Room& room, Problems& problems) {
  constexpr float size = 0.6f, shoulders = 0.45f;
  for (const Seat& seat : room.seats) {
    if (!seat.isWork) continue;
    float covered = 0;
    for (const Seat& other : room.seats) {
      // A seat has the same depth as itself, so this also skips the one being looked at.
      if (!other.isWork || other.place.z >= seat.place.z) continue;
      // Both ranges are measured from the corner of the seat's own head. Somebody in front at the
      // same height, but 0.2 to the side, covers 0.4 by 0.6, which is 0.24: more than half of
      // 0.36, and so reported.
      const float across =
          Overlap(0, size, other.place.x - seat.place.x, other.place.x - seat.place.x + size);
      const float up =
          Overlap(0, size, other.place.y - seat.place.y - shoulders, other.place.y - seat.place.y + size);
      covered += across * up;
    }
    if (covered <= size * size / 2) continue;
    problems.Add(scene.name, "{0}: nobody sees the face of who works at {1}", room.Name(),
                 Engine::WriteAttribute(seat.place));
  }
}

void CheckPeople(const SceneFacts& scene, const Room& room, Rectangle walls, Problems& problems) {
  std::vector<Vector3> places;
  for (const Seat& seat : room.seats) {
    if (!seat.isWork) places.push_back(seat.place);
  }
  // Those who wait in the queue stand too, so they keep the same distance as those at a seat that
  // isn't for work.
  if (const auto queue = room.object->Find("PlaceEntry")) {
    for (const auto& point : queue->Children()) places.push_back(point->WorldPosition());
  }
  for (const Vector3& place : places) {
    // Between walls at 0 and 9 people may stand from 0.56 to 8.44; the 0.001 lets places exactly
    // on these limits pass despite rounding.
    if (place.x > walls.low.x + personToWall - 0.001f && place.x < walls.high.x - personToWall + 0.001f)
      continue;
    problems.Add(scene.name, "{0}: who stands at {1} touches the wall", room.Name(),
                 Engine::WriteAttribute(place));
  }
}

}  // namespace

void CheckSpace(const SceneFacts& scene, Problems& problems) {
  for (const Room& room : scene.rooms) {
    const auto area = room.object->Find("room_common/roombox");
    const auto box = area ? area->Get<Engine::BoxArea>() : nullptr;
    if (!box) continue;
    const Rectangle walls{Vector2(box->Low()), Vector2(box->High())};
    CheckPieces(scene, room, walls, problems);
    CheckFaces(scene, room, problems);
    CheckPeople(scene, room, walls, problems);
  }
}

}  // namespace Builder
