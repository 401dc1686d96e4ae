/*
 * Works out where each room of a building stands, from an XML plan and the game's tables.
 * ReadBuilding finds the building's row by the name of the plan file, and PlanReader gathers its
 * rooms and their common width before any of them is placed. Read then goes through the houses,
 * and Put fills in one room at a time. A width of 0 marks a room as not yet placed, which is how
 * rooms that are missing or named twice are noticed.
 */
#include "builder/scenes/Building.h"

#include <algorithm>
#include <filesystem>
#include <pugixml.hpp>

#include "builder/check/Rooms.h"
#include "builder/pictures/Xml.h"
#include "engine/base/TextFormat.h"

namespace Builder {
namespace {

using Nuvor::Game::Tables::tRoomList;
using Nuvor::Game::Tables::tTableRoot;

constexpr int32_t officeDesk = 103104;

// Offices come in three colours in turn, so that neighbours differ.
std::string ColourOf(const Room& room) {
  const std::string& name = room.Name();
  switch (room.Category()) {
    case RoomCategory::Office: {
      // The name has to end in an underscore and a number, or stoi throws. Number 107 leaves 2 and
      // becomes lilac, 108 leaves 0 and becomes peach.
      const int number = std::stoi(name.substr(name.rfind('_') + 1));
      return std::array{"peach", "blue", "lilac"}[number % 3];
    }
    case RoomCategory::PropertyCenter:
    case RoomCategory::Gym:
      return "property";
    case RoomCategory::MeetingRoom:
      return name == "MeetingRoom_108" ? "lilac" : "rest";
    case RoomCategory::RestRoom:
      return "rest";
    case RoomCategory::GameRoom:
      return "lilac";
    case RoomCategory::ManagerRoom:
      return "manager";
    default:
      return "tiled";
  }
}

// A desk more in each of the two rows makes a room one unit wider.
double RoomWidth(const std::vector<Room>& rooms) {
  int64_t desks = 0;
  for (const Room& room : rooms) {
    // The room with the most desks sets the width for all, so six desks make every full room 4
    // units wide. Without desks the width is 1, never 0, which Put relies on.
    desks = std::max(
        desks, std::ranges::count(room.row.floor_list, officeDesk, [](const auto& slot) { return slot[0]; }));
  }
  return 1 + static_cast<double>(desks) / 2;
}

class PlanReader {
 public:
  PlanReader(const tRoomList& row, const tTableRoot& tables) {
    building.row = row;
    const Rooms rooms(tables);
    for (const auto* room : rooms.In(row)) building.rooms.push_back({.row = *room});
    building.roomWidth = RoomWidth(building.rooms);
  }

  // To be called once, as it moves the building out. The plan's own attributes are kept as pairs
  // of name and value in `street`.
  Building Read(const pugi::xml_node& plan) {
    for (const pugi::xml_attribute& value : plan.attributes()) {
      building.street.emplace_back(value.name(), value.value());
    }
    for (const pugi::xml_node house : plan.children("House")) ReadHouse(house);
    for (const Room& room : building.rooms) {
      if (room.width == 0) throw BuildError("the plan lacks " + room.Name());
    }
    return std::move(building);
  }

 private:
  void ReadHouse(const pugi::xml_node& node) {
    House house;
    house.number = static_cast<int>(building.houses.size()) + 1;
    house.x = houseDistance * (house.number - 1);
    house.hasStairs = node.attribute("stairs").as_bool();
    const auto storeys = node.children("Storey");
    house.storeys = static_cast<int>(std::distance(storeys.begin(), storeys.end()));
    // Storeys are written from the top down, as one sees them, but counted from 0 at the bottom:
    // three of them get 2, 1 and 0.
    int storey = house.storeys;
    for (const pugi::xml_node& level : storeys) {
      --storey;
      Put(level.attribute("left").value(), house, storey, Side::Left);
      Put(level.attribute("right").value(), house, storey, Side::Right);
      Put(level.attribute("annex").value(), house, storey, Side::Annex);
    }
    building.houses.push_back(house);
  }

  void Put(const std::string& name, const House& house, int storey, Side side) {
    if (name.empty()) return;
    const auto room = std::ranges::find(building.rooms, name, &Room::Name);
    if (room == building.rooms.end())
      throw BuildError("the tables know no room " + name + " in this building");
    if (room->width != 0) throw BuildError(name + " stands in the plan twice");
    // Left and right rooms start behind the wall of the core, half of which lies on each side of
    // the house's x. A left room ends there, so its own width is taken off as well.
    const double inner = coreWidth / 2 + wallThickness, width = building.roomWidth;
    room->side = side;
    room->house = house.number;
    room->storey = storey;
    room->width = side == Side::Annex ? width / 2 : width;
    room->left = house.x + (side == Side::Left    ? -inner - width
                            : side == Side::Right ? inner
                                                  : building.HalfWidth());
    room->colour = ColourOf(*room);
  }

  Building building;
};

}  // namespace

Place Room::At(double fromLeft, double height) const {
  return {left + fromLeft, Floor() + height, depthOfHeight * height};
}

Place Room::AtDoor(double fromCore, double height) const {
  // In a left room the core lies at the right edge, so the distance is turned round: 1 from the
  // core in a room 4 wide is 3 from its left.
  return At(side == Side::Left ? width - fromCore : fromCore, height);
}

Building ReadBuilding(Job& job, const std::string& plan, const tTableRoot& tables) {
  // The plan's file name without folder and ending must equal the scene_name in the tables.
  const std::string scene = std::filesystem::path(plan).stem();
  const auto row = std::ranges::find(tables.tRoomList.items, scene, &tRoomList::scene_name);
  if (row == tables.tRoomList.items.end()) throw BuildError("no building has the scene_name " + scene);
  pugi::xml_document document;
  LoadXml(job, document, plan);
  // Without a Building element the node is null and no house is read, so Read complains about the
  // first room of the building.
  return PlanReader(*row, tables).Read(document.child("Building"));
}

}  // namespace Builder
