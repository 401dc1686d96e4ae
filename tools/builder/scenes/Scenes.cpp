/*
 * Turns each building plan into a scene file, an overlay file per room and a file of baked routes.
 * PlanScenes adds a job per plan, which reads the tables and the plan and hands the building to a
 * SceneMaker. That lays out one XML tree by places of the world, houses and rooms first, then the
 * street, and collects in powerBoxes where repairers stand. The routes come last, since they are
 * baked from the finished tree and those places.
 */
#include "builder/scenes/Scenes.h"

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "builder/scenes/Furniture.h"
#include "builder/scenes/Mall.h"
#include "builder/scenes/Nodes.h"
#include "builder/scenes/Routes.h"
#include "builder/scenes/Shell.h"
#include "builder/scenes/Ways.h"
#include "engine/base/ProtocolBuffers.h"
#include "engine/base/TextFormat.h"

namespace Builder {
namespace {

using Engine::Format;

class SceneMaker {
 public:
  SceneMaker(Job& job, const Building& building)
      : job(job), building(building), name(building.row.scene_name), models(job) {}

  void Make() {
    pugi::xml_document document;
    const pugi::xml_node file = AddNode(document, "Template", "");
    AddNode(file, "Use", "Main Camera", {0, 4.2, -20}).append_attribute("file") = "Scene/Camera";
    AddNode(file, "Use", "LightRenderRoot").append_attribute("file") = "Scene/Light";
    const pugi::xml_node root = AddNode(file, "Node", "@Scene_Root");
    AddStaticScene(AddNode(root, "Node", "StaticScene"));
    AddStreet(root);
    AddNode(AddNode(root, "Node", "Map"), "Node", "A*");
    AddRandomPoints(root);
    job.Write("Scene/" + name + ".xml", FileText(document));
    job.Write("Path/" + name + "/Path.asset",
              Engine::WriteProtocolBuffers(BakeRoutes(building, root, powerBoxes, models)));
  }

 private:
  void AddStaticScene(pugi::xml_node parent) {
    const pugi::xml_node houses = AddNode(parent, "Node", "Houses");
    for (const House& house : building.houses) AddHouse(houses, building, house);
    const pugi::xml_node rooms = AddNode(parent, "Node", "Rooms");
    for (const Room& room : building.rooms) AddRoom(rooms, room);
    if (building.houses.size() > 1) {
      const pugi::xml_node yard = AddNode(parent, "Node", "Translate");
      for (const House& house : building.houses) {
        AddNode(yard, "Node", Format("Translate{0}", house.number), Ways(house).Yard());
      }
    }
    const pugi::xml_node anchors = AddNode(parent, "Node", "Struct");
    pugi::xml_node racks = AddNode(parent, "Node", "TakeOutRack");
    racks.append_attribute("with") = "LightReciver";
    for (const House& house : building.houses) {
      const std::string floor = Format("Floor{0}", house.number);
      AddNode(anchors, "Node", floor, house.At(0, 0, 0));
      AddRack(AddNode(racks, "Node", floor, house.At(0, 0, 0)), house);
    }
  }

  // The camera goes to this node when the room is tapped: the panel then covers what lies below.
  static Place CornerOf(const Room& room) {
    // Storey 0 gives 0.6, storey 2 gives 7.2 - 1.2 = 6.0.
    return {room.Middle(), room.IsOnGround() ? 0.6 : room.Floor() - 1.2, 0};
  }

  void AddRoom(pugi::xml_node rooms, const Room& room) {
    const pugi::xml_node node = AddNode(rooms, "Node", room.Name(), CornerOf(room));
    const pugi::xml_node furniture = AddNode(node, "Node", "furniture");
    for (const auto& slot : room.row.floor_list) {
      // Like the room's, the slot's own place is where the camera goes.
      const Place place = FurniturePlace(room, slot[0], slot[2]);
      // The slot's node hangs 1.4 below the piece, and "std" goes back up by as much. The routes
      // take the first child as the place of the piece, so "std" must stay the first.
      const pugi::xml_node piece =
          AddNode(furniture, "Node", Format("{0}_{1}", slot[0], slot[2]), place - Place{0, 1.4, 0});
      AddNode(piece, "Node", "std", place);
    }
    if (IsFacility(room.Category())) AddQueue(node, room);
    // Runs for rooms without a door too, so that powerBoxes keeps the index of the room.
    powerBoxes.push_back(WriteMarks(node, room));
  }

  void AddQueue(pugi::xml_node node, const Room& room) {
    const pugi::xml_node queue = AddNode(node, "Node", "PlaceEntry");
    for (int i = 0; i < 4; ++i) {
      // The queue leads from the lift's wall into the room and a little forward: 0.56, 1.06, 1.56
      // and 2.06 from the wall, at heights from 0.80 down to 0.62.
      AddNode(queue, "Node", Format("Queue{0}", i + 1), room.AtDoor(0.56 + 0.5 * i, 0.80 - 0.06 * i));
    }
    const pugi::xml_node location = AddNode(node, "Node", "location", room.AtDoor(1.2, aisle));
    AddNode(location, "Node", "face", room.AtDoor(2.2, aisle));
  }

  // The room's overlay is a file of its own. Gives where a repairer stands before the power box, as the game
  // will compute it.
  Engine::Vector3 WriteMarks(pugi::xml_node node, const Room& room) {
    // Built inside the room first, so that its place comes out relative to the room and the world
    // place of "pos" can be read. Then a copy goes to the file and the node leaves the scene;
    // "pos" must be read before that.
    pugi::xml_node marks = AddNode(node, "Use", "room_common", {room.Middle(), room.Floor(), 0});
    marks.append_attribute("file") = "Scene/Parts/RoomMarks";
    // People on the pavement reach before the ground storey, but not before the desks above.
    marks.append_attribute("order") = room.IsOnGround() ? 1 : 4;
    marks.append_attribute("colour") = room.colour.c_str();
    marks.append_attribute("width") = Text(room.width).c_str();
    // A hundred pixels to the unit: a room 4 wide gives 400 here, -2 for "left" and 114 for
    // "logo".
    marks.append_attribute("pixels") = Text(100 * room.width).c_str();
    marks.append_attribute("left") = Text(-room.width / 2).c_str();
    marks.append_attribute("logo") = Text(100 * (room.width / 2 - 0.86)).c_str();
    const pugi::xml_node box = AddNode(marks, "Node", "powerBox");
    const pugi::xml_node position = AddNode(box, "Node", "pos", room.AtDoor(0.56, aisle));
    AddNode(box, "Node", "face", room.AtDoor(0, aisle));
    const Engine::Vector3 place = PlaceOf(position);

    pugi::xml_document file;
    AddNode(file, "Template", "").append_copy(marks);
    job.Write(Format("Model/scene/Struct/{0}/{0}_{1}_room_common.xml", name, room.Name()), FileText(file));
    node.remove_child(marks);
    return place;
  }

  void AddRack(pugi::xml_node floor, const House& house) {
    // The rack must stay the first child of its floor, and "DeliverPos" and "TakePos" must keep
    // their names: the routes find them that way.
    const pugi::xml_node rack = AddNode(floor, "Node", "Rack", house.At(-1.80, -0.08, -0.008));
    pugi::xml_node picture = AddNode(rack, "Picture", "model");
    picture.append_attribute("sprite") = "scene/rack";
    picture.append_attribute("order") = 1;
    AddNode(rack, "Node", "DeliverPos", house.At(-0.95, -0.40, -0.040));
    const pugi::xml_node takers = AddNode(rack, "Node", "TakePos");
    AddNode(takers, "Node", "Pos1", house.At(-1.30, -0.36, -0.036));
    AddNode(takers, "Node", "Pos2", house.At(-1.80, -0.40, -0.040));
  }

  // Everything outdoors is drawn by hand; only how far it reaches depends on the building.
  void AddStreet(pugi::xml_node root) {
    constexpr double tile = 1.3, west = -24.7, boxLeft = -4, boxLow = 0.6;
    // With rooms 4 wide the mall starts at 9, so the street spans 36 + 24.7 = 60.7, which takes 47
    // tiles of 1.3, and the box reaches from -4 to 15.2.
    const double mall = building.MallStart(), east = mall + 27, boxRight = mall + 6.2;
    const bool isHigh =
        std::ranges::any_of(building.houses, [](const House& house) { return house.storeys > 3; });
    // One house of more than three storeys raises the box for the whole building: its middle is
    // then at 5.1 instead of 3.3.
    const double boxHigh = isHigh ? 9.6 : 6.0;
    pugi::xml_node street = AddNode(root, "Use", "Dynamic");
    const auto set = [&](const char* parameter, double value) {
      street.append_attribute(parameter) = Text(value).c_str();
    };
    street.append_attribute("file") = "Scene/Street";
    for (const auto& [parameter, value] : building.street) {
      street.append_attribute(parameter.c_str()) = value.c_str();
    }
    set("tiles", std::ceil((east - west) / tile));
    set("mall", mall);
    set("entry", mall + 28.5);
    set("boxX", (boxLeft + boxRight) / 2);
    set("boxWidth", boxRight - boxLeft);
    set("boxY", (boxLow + boxHigh) / 2);
    set("boxHeight", boxHigh - boxLow);
    // The street's node has no place of its own, so the routes below it can hold places of the
    // world.
    AddMallRoutes(street, building);
  }

  // The same places as the first, second and fifth stop in AddCirclesOfHouse. The indoor one is
  // 0.90 above the floor of storey 1, hence the depth 0.090.
  void AddRandomPoints(pugi::xml_node root) {
    const pugi::xml_node points = AddNode(root, "Node", "RandomPoint");
    AddNode(points, "Node", "Point1", {1.2, -0.30, -0.030});
    AddNode(points, "Node", "Point2", {-4.4, -0.66, -0.066});
    AddNode(points, "Node", "Point3_indoor", {-0.22, 4.50, 0.090});
  }

  Job& job;
  const Building& building;
  const std::string name;
  FurnitureModels models;
  std::vector<Engine::Vector3> powerBoxes;  // by room
};

}  // namespace

void PlanScenes(Plan& plan) {
  for (const std::string& file : plan.Files("buildings", ".xml")) {
    // The file name is captured by value, so that the job doesn't depend on the loop's variable
    // when it runs.
    plan.Add(file, [file](Job& job) {
      // Routes are kept under numbers: others make them again.
      for (const char* code : {"src/building/paths/FloorPathLib.h", "src/building/paths/FloorPathType.cpp"}) {
        job.Read(std::filesystem::absolute(code));
      }
      Problems problems;
      const auto tables = ReadTables([&](const std::string& table) { return job.Read(table); }, problems);
      problems.Throw();
      // SceneMaker keeps a reference to the building, which is a temporary here and lives until
      // the end of this statement, so Make must be called within it.
      SceneMaker(job, ReadBuilding(job, file, tables)).Make();
    });
  }
}

}  // namespace Builder
