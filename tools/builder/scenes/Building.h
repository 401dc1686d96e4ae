#pragma once

#include <string>
#include <vector>

#include "builder/Build.h"
#include "builder/scenes/Measures.h"
#include "builder/tables/Tables.h"
#include "building/RoomCategory.h"
#include "engine/base/Vector.h"

namespace Builder {

using Nuvor::Game::RoomCategory;

// A place of the world. Kept in double precision while it is computed, so that files hold short numbers.
using Place = glm::dvec3;

enum class Side { Left, Right, Annex };  // of the lift; the annex is the low house beside the first one

// A room and where it stands.
struct Room {
  Nuvor::Game::Tables::tRoomType row;
  Side side = Side::Left;
  int house = 1, storey = 0;   // houses count from 1, storeys from 0
  double left = 0, width = 0;  // of its front edge
  std::string colour;          // as in the picture "scene/room-blue"

  const std::string& Name() const { return row.object_name; }
  RoomCategory Category() const { return row.room_category; }
  double Floor() const { return storey * storeyHeight; }
  double Middle() const { return left + width / 2; }
  bool IsOnGround() const { return storey == 0; }
  bool HasDoor() const { return side != Side::Annex; }

  // So far from the left wall and so high above the front edge of the floor.
  Place At(double fromLeft, double height) const;
  // The same, from the wall to the lift.
  Place AtDoor(double fromCore, double height) const;
};

struct House {
  int number = 1;
  double x = 0;
  int storeys = 0;
  bool hasStairs = false;  // in the place of the lift

  // A place that all houses have.
  Place At(double fromMiddle, double height, double depth) const { return {x + fromMiddle, height, depth}; }
};

// One office building: a yard of houses.
struct Building {
  Nuvor::Game::Tables::tRoomList row;
  std::vector<std::pair<std::string, std::string>>
      street;  // what the plan sets for the template of the street
  double roomWidth = 0;
  std::vector<House> houses;
  std::vector<Room> rooms;  // in the order of the table

  double HalfWidth() const { return coreWidth / 2 + wallThickness * 2 + roomWidth; }  // of a house
  double MallStart() const { return 1.5 * roomWidth + 3; }
};

// Reads the plan that says which room stands where ("buildings/B1_Maple.xml"); all else follows from the
// tables. A BuildError says what doesn't fit together.
Building ReadBuilding(Job& job, const std::string& plan, const Nuvor::Game::Tables::tTableRoot& tables);

}  // namespace Builder
