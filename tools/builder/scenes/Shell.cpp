#include "builder/scenes/Shell.h"

#include <algorithm>
#include <set>

#include "builder/scenes/Nodes.h"
#include "engine/base/TextFormat.h"

namespace Builder {
namespace {

// Among what has the same order the farther is drawn first.
namespace Depth {
constexpr double cabin = 0.3, leaves = 0.201, room = 0.20, warmLight = 0.195, onWall = 0.19, sides = 0.05,
                 wallEnd = 0, slab = -0.0001, door = -0.0002;
}

constexpr double coreLeft = -coreWidth / 2;
constexpr double doorwayHeight = 1.06;  // where the lift's door stands on its floor

struct Decoration {
  const char* sprite;
  double fromLeft, height;  // above 2, it hangs on the wall
  int order = 1;
};

// What makes a room look lived in beside its furniture.
std::vector<Decoration> DecorationsOf(const Room& room) {
  const double width = room.width, extra = (width - 4) / 2;
  switch (room.Category()) {
    case RoomCategory::Office:
      return {{"scene/window", 1.02, 2.96}};
    case RoomCategory::PropertyCenter:
      return {{"scene/clock", width - 0.5, 2.92}, {"furniture/plant-1", width - 0.38, 1.08}};
    case RoomCategory::Toilet:
      return {{"scene/shelf", 1.02, 2.95}, {"furniture/plant-1", width - 0.36, 0.10}};
    case RoomCategory::PowerRoom:
      return {{"furniture/monitor-wall-4", width / 2, 2.95}};
    case RoomCategory::ManagerRoom:
      return {{"scene/window", 1.62 + extra, 2.96},
              {"scene/bookshelf", width - 0.45, 1.08},
              {"furniture/plant-1", 0.36, 0.10, 2}};
    case RoomCategory::RestRoom:
      return {{"scene/window", 1.3, 2.96},
              {"scene/lamp", width / 2 + 0.2, 3.30},
              {"scene/coffee-table", width / 2, 0.14}};
    case RoomCategory::GameRoom:
      return {
          {"scene/window", width - 1.55, 2.96}, {"scene/lamp", 1.3, 3.30}, {"furniture/plant-1", 0.36, 0.10}};
    case RoomCategory::Gym:
      return {
          {"scene/window", 1.3, 2.96}, {"scene/clock", 2.4, 2.9}, {"furniture/plant-1", width - 0.36, 0.10}};
    default:
      return {};
  }
}

class HouseBuilder {
 public:
  HouseBuilder(pugi::xml_node parent, const Building& building, const House& house)
      : building(building),
        house(house),
        node(AddNode(parent, "Node", Engine::Format("House{0}", house.number), house.At(0, 0, 0))),
        front(AddNode(node, "Node", "Front")) {
    TakeLight(front);
  }

  void Build() {
    for (int storey = 0; storey < house.storeys; ++storey) AddStorey(storey);
    for (const Room& room : building.rooms) {
      if (room.house == house.number) AddRoom(room);
    }
  }

 private:
  // Everything below has the colour of the hour.
  static void TakeLight(pugi::xml_node outdoors) { outdoors.append_attribute("with") = "LightReciver"; }

  static pugi::xml_node AddPicture(pugi::xml_node parent, std::string_view name, const std::string& sprite,
                                   Place place) {
    pugi::xml_node picture = AddNode(parent, "Picture", name, place);
    picture.append_attribute("sprite") = sprite.c_str();
    picture.append_attribute("order") = 1;
    return picture;
  }

  static pugi::xml_node AddPart(pugi::xml_node parent, std::string_view name, const std::string& file,
                                Place place) {
    pugi::xml_node part = AddNode(parent, "Use", name, place);
    part.append_attribute("file") = ("Scene/Parts/" + file).c_str();
    return part;
  }

  void AddStorey(int storey) {
    const double floor = storey * storeyHeight;
    const bool isGround = storey == 0;
    const pugi::xml_node core =
        AddNode(node, "Node", Engine::Format("Core{0}", storey + 1), house.At(0, floor, 0));
    TakeLight(core);
    AddPicture(core, "Room", isGround ? "scene/core-gate-open" : "scene/core-lift-open",
               house.At(coreLeft, floor, Depth::room));
    AddPicture(core, "Cabin", house.hasStairs ? "scene/stairs" : "scene/cabin",
               house.At(0, floor + doorwayHeight, Depth::cabin))
        .attribute("order") = 0;
    AddHallLight(core, floor);
    AddPart(core, "Lift", "LiftDoor", house.At(0, floor + doorwayHeight, Depth::leaves))
        .append_attribute("leaf") = isGround ? "gate-leaf" : "lift-leaf";
    AddPicture(core, "SideLeft", "scene/side-core-l", house.At(coreLeft, floor, Depth::sides));
    AddPicture(core, "SideRight", "scene/side-core-r", house.At(-coreLeft, floor, Depth::sides));
    AddPart(core, "Light", "LightZone", house.At(0, floor + aisle, aisle * depthOfHeight));
    AddWalls(storey);
  }

  // So that whoever waits for the lift isn't left in the dark.
  void AddHallLight(pugi::xml_node core, double floor) {
    constexpr double drawn = 0.08;
    pugi::xml_node light =
        AddPicture(core, "HallLight", "scene/cover", house.At(coreLeft, floor, Depth::warmLight));
    light.append_attribute("scale") =
        Engine::Format("{0} {1} 1", Text(coreWidth / drawn), Text(roomHeight / drawn)).c_str();
    light.append_attribute("color") = "#ffeede4a";
    light.append_attribute("with") = "NightLamp";
  }

  // Walls stand at both ends of each room and of the lift, slabs lie on top of all that.
  void AddWalls(int storey) {
    const double floor = storey * storeyHeight;
    std::set<double> walls{coreLeft - wallThickness, -coreLeft};
    for (const Room& room : building.rooms) {
      if (room.house != house.number || room.storey != storey || room.side == Side::Annex) continue;
      const double left = room.left - house.x;
      walls.insert(room.side == Side::Left ? left - wallThickness : left + room.width);
    }
    for (const double wall : walls)
      AddPicture(front, "Wall", "scene/wall", house.At(wall, floor, Depth::wallEnd));
    AddSlab(*walls.begin(), *walls.rbegin() + wallThickness, floor + storeyHeight);
  }

  void AddSlab(double left, double right, double top) {
    constexpr double drawn = 4;
    AddPicture(front, "Slab", "scene/slab", house.At(left, top, Depth::slab)).append_attribute("scale") =
        (Text((right - left) / drawn) + " 1 1").c_str();
  }

  static void AddDecoration(pugi::xml_node parent, const Room& room, const Decoration& decoration) {
    const std::string sprite = decoration.sprite, name = sprite.substr(sprite.find('/') + 1);
    Place place = room.At(decoration.fromLeft, decoration.height);
    if (decoration.height > 2) place.z = Depth::onWall;
    AddPicture(parent, name, sprite, place).attribute("order") = decoration.order;
    if (name != "window") return;
    place.z -= 0.001;
    AddPicture(parent, "Night", "scene/window-night", place).append_attribute("with") = "NightLamp";
    constexpr double farEdge = 1.06;  // of the floor
    const Place patch{place.x + 0.1, room.Floor() + farEdge, Depth::onWall};
    AddPicture(parent, "Sun", "backdrop/sun-patch", patch).append_attribute("isShadow") = true;
  }

  // On the back wall, behind all that stands in the room.
  static void AddWarmLight(pugi::xml_node parent, const Room& room, Place middle) {
    constexpr double drawnWidth = 4;
    pugi::xml_node light = AddPicture(parent, "WarmLight", "backdrop/light-room", middle);
    light.append_attribute("scale") = (Text(room.width / drawnWidth) + " 1 1").c_str();
    light.append_attribute("with") = "NightLamp";
  }

  void AddRoom(const Room& room) {
    const pugi::xml_node place = AddNode(node, "Node", room.Name(), {room.left, room.Floor(), 0});
    const auto at = [&](double fromLeft, double height, double depth) {
      return Place{room.left + fromLeft, room.Floor() + height, depth};
    };
    AddPicture(place, "Room", "scene/room-" + room.colour, at(0, 0, Depth::room)).append_attribute("width") =
        Text(room.width).c_str();
    AddWarmLight(place, room, at(room.width / 2, 0, Depth::warmLight));
    for (const Decoration& decoration : DecorationsOf(room)) AddDecoration(place, room, decoration);
    AddPicture(place, "SideLeft", "scene/side-" + room.colour + "-l", at(0, 0, Depth::sides));
    AddPicture(place, "SideRight", "scene/side-" + room.colour + "-r", at(room.width, 0, Depth::sides));
    if (room.side == Side::Annex) {
      AddPicture(front, "Wall", "scene/wall", at(room.width, 0, Depth::wallEnd));
      AddSlab(room.left - house.x, room.left - house.x + room.width + wallThickness, storeyHeight);
      return;
    }
    if (CanBreak(room.Category())) {
      Place box = room.AtDoor(0.36, 2.95);
      box.z = Depth::onWall;
      AddPicture(place, "PowerBox", "scene/power-box", box);
    }
    const double wall = room.side == Side::Left ? room.width : -wallThickness;
    AddPart(front, "Door", "Door", at(wall, 0, Depth::door)).append_attribute("toilet") =
        room.Category() == RoomCategory::Toilet;
  }

  const Building& building;
  const House& house;
  const pugi::xml_node node;
  const pugi::xml_node front;  // walls, slabs and doors, which are outdoors
};

}  // namespace

void AddHouse(pugi::xml_node parent, const Building& building, const House& house) {
  HouseBuilder(parent, building, house).Build();
}

}  // namespace Builder
