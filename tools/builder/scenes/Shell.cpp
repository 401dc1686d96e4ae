/*
 * Writes the scene nodes of one house into a pugixml document. AddHouse makes a HouseBuilder,
 * whose constructor adds the house node and its "Front" child; Build then goes through the storeys
 * and after them through the rooms of that house. Cores and rooms hang under the house node, while
 * walls, slabs, doors and garlands go into Front, which takes the light of the hour. Depths come
 * mostly from one table, so that pictures of equal order cover one another as intended.
 */
#include "builder/scenes/Shell.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <tuple>

#include "builder/scenes/Nodes.h"
#include "engine/base/TextFormat.h"

namespace Builder {
namespace {

// Among what has the same order the farther is drawn first.
namespace Depth {
// The larger number is farther away. The lift's leaves lie just behind the room picture and before
// the cabin, warm light falls between the back wall and what hangs on it, and the negative depths
// put slabs, doors and garlands before the wall ends at 0.
constexpr double cabin = 0.3, leaves = 0.201, room = 0.20, warmLight = 0.195, onWall = 0.19, sides = 0.05,
                 wallEnd = 0, slab = -0.0001, door = -0.0002, garland = -0.0003;
}

// The middle of the house is 0, so -coreLeft is the right edge of the core.
constexpr double coreLeft = -coreWidth / 2;
constexpr double doorwayHeight = 1.06;  // where the lift's door stands on its floor

// A picture to be placed in a room, measured from the room's left end and its floor.
struct Decoration {
  const char* sprite;
  // A height of exactly 2 still counts as standing, since AddDecoration tests for more than 2.
  double fromLeft, height;  // above 2, it hangs on the wall
  int order = 1;
};

// What makes a room look lived in beside its furniture.
std::vector<Decoration> DecorationsOf(const Room& room) {
  // Half of what the room has beyond a width of 4. The manager's window thereby keeps its distance
  // of 0.38 from the middle: it is at 1.62 in a room 4 wide and at 2.62 in one 6 wide.
  const double width = room.width, extra = (width - 4) / 2;
  switch (room.Category()) {
    case RoomCategory::Office:
      return {{"scene/window", 1.02, 2.96}};
    case RoomCategory::PropertyCenter:
      // Places reckoned from the width keep their distance to the right end, however wide the room
      // is.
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
      // Other categories get no decorations, but AddRoom still gives them their picture, light and
      // sides.
      return {};
  }
}

// Keeps references to the building and the house, which must outlive it. Build appends without
// looking at what is there, so a second call would add everything twice.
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

  // Sets order 1 for all. A caller that wants another order changes the attribute found by
  // attribute("order"); appending would leave two of the same name.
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
    // pugixml copies the text, so the temporary string may end with the statement.
    part.append_attribute("file") = ("Scene/Parts/" + file).c_str();
    return part;
  }

  void AddStorey(int storey) {
    const double floor = storey * storeyHeight;
    // Chooses both the picture behind the doorway and the leaf of the door, which have to match:
    // gate on the ground, lift above.
    const bool isGround = storey == 0;
    const pugi::xml_node core =
        AddNode(node, "Node", Engine::Format("Core{0}", storey + 1), house.At(0, floor, 0));
    TakeLight(core);
    AddPicture(core, "Room", isGround ? "scene/core-gate-open" : "scene/core-lift-open",
               house.At(coreLeft, floor, Depth::room));
    AddPicture(core, "Cabin", house.hasStairs ? "scene/stairs" : "scene/cabin",
               house.At(0, floor + doorwayHeight, Depth::cabin))
        .attribute("order") = 0;
    // Weaker, since it lies over those who are on the stairs.
    AddWarmLight(core, coreWidth, house.At(0, floor, Depth::warmLight), "#ffffff80");
    AddPart(core, "Lift", "LiftDoor", house.At(0, floor + doorwayHeight, Depth::leaves))
        .append_attribute("leaf") = isGround ? "gate-leaf" : "lift-leaf";
    AddPicture(core, "SideLeft", "scene/side-core-l", house.At(coreLeft, floor, Depth::sides));
    AddPicture(core, "SideRight", "scene/side-core-r", house.At(-coreLeft, floor, Depth::sides));
    // The same point that Ways::Landing gives for this storey, where people wait or step out.
    AddPart(core, "Light", "LightZone", house.At(0, floor + aisle, aisle * depthOfHeight));
    AddWalls(storey);
  }

  // Walls stand at both ends of each room and of the lift, slabs lie on top of all that.
  void AddWalls(int storey) {
    const double floor = storey * storeyHeight;
    // Holds the left edge of each wall, in distances from the middle of the house. The two walls
    // of the core are in from the start, so the set is never empty and a storey without rooms
    // still gets a slab over its core.
    std::set<double> walls{coreLeft - wallThickness, -coreLeft};
    for (const Room& room : building.rooms) {
      // An annex gets its wall and slab in AddRoom; here it would stretch the slab of the whole
      // storey.
      if (room.house != house.number || room.storey != storey || room.side == Side::Annex) continue;
      const double left = room.left - house.x;
      // A room adds just its outer wall, as the inner one belongs to its neighbour or to the core.
      walls.insert(room.side == Side::Left ? left - wallThickness : left + room.width);
    }
    for (const double wall : walls)
      AddPicture(front, "Wall", "scene/wall", house.At(wall, floor, Depth::wallEnd));
    // The set is sorted, so its ends are the outermost walls. The right one is known by its left
    // edge, hence the added thickness.
    AddSlab(*walls.begin(), *walls.rbegin() + wallThickness, floor + storeyHeight);
  }

  // The sprite is 4 wide and is stretched to fit: a slab from -3 to 7 gets the scale 10 / 4 = 2.5.
  void AddSlab(double left, double right, double top) {
    constexpr double drawn = 4;
    AddPicture(front, "Slab", "scene/slab", house.At(left, top, Depth::slab)).append_attribute("scale") =
        (Text((right - left) / drawn) + " 1 1").c_str();
  }

  // Seen when no more daylight is left than this.
  static pugi::xml_node AddLamp(pugi::xml_node parent, std::string_view name, const std::string& sprite,
                                Place place, double begin = 0.9, double full = 0.5) {
    pugi::xml_node lamp = AddPicture(parent, name, sprite, place);
    lamp.append_attribute("with") = "NightLamp";
    // Begin is above full because daylight sinks towards the night.
    lamp.append_attribute("NightLamp.begin") = Text(begin).c_str();
    lamp.append_attribute("NightLamp.full") = Text(full).c_str();
    return lamp;
  }

  static void AddDecoration(pugi::xml_node parent, const Room& room, const Decoration& decoration) {
    // "scene/window" becomes "window". This name also decides below whether the decoration is
    // treated as a window.
    const std::string sprite = decoration.sprite, name = sprite.substr(sprite.find('/') + 1);
    Place place = room.At(decoration.fromLeft, decoration.height);
    // What stands on the floor keeps the depth from room.At.
    if (decoration.height > 2) place.z = Depth::onWall;
    AddPicture(parent, name, sprite, place).attribute("order") = decoration.order;
    if (name != "window") return;
    for (const auto& [hour, begin, full] : {std::tuple("dusk", 1.0, 0.6), std::tuple("night", 0.4, 0.0)}) {
      // Each layer comes a little nearer than the one before, dusk at 0.189 and night at 0.188, so
      // that it covers the window of the day. Night begins at 0.4, after dusk is full at 0.6.
      place.z -= 0.001;
      AddLamp(parent, hour, Engine::Format("scene/window-{0}", hour), place, begin, full);
    }
    constexpr double farEdge = 1.06;  // of the floor
    // Takes the depth from the table again, since the loop has moved place.z. The height is
    // reckoned from the floor, whatever the height of the window.
    const Place patch{place.x + 0.1, room.Floor() + farEdge, Depth::onWall};
    AddPicture(parent, "Sun", "backdrop/sun-patch", patch).append_attribute("isShadow") = true;
  }

  // On the back wall, behind all that stands in the room.
  static void AddWarmLight(pugi::xml_node parent, double width, Place middle, const char* color = "#ffffff") {
    constexpr double drawnWidth = 4;
    pugi::xml_node light = AddLamp(parent, "WarmLight", "backdrop/light-room", middle);
    // A room 6 wide stretches the light to 6 / 4 = 1.5.
    light.append_attribute("scale") = (Text(width / drawnWidth) + " 1 1").c_str();
    light.append_attribute("color") = color;
  }

  // Bulbs on a wire along the ground storey.
  void AddGarland(const Room& room) {
    constexpr double drawnWidth = 2;
    // Whole arcs of about 2 each fill the width exactly: 7 / 2 = 3.5 rounds to 4 arcs of 1.75,
    // each scaled by 0.875. A very narrow room would round to 0, so at least one arc is kept to
    // avoid dividing by zero.
    const int arcs = std::max(1, static_cast<int>(std::lround(room.width / drawnWidth)));
    const double width = room.width / arcs;
    for (int i = 0; i < arcs; ++i) {
      const Place end{room.left + i * width, room.Floor() + roomHeight + 0.05, Depth::garland};
      const std::string scale = Text(width / drawnWidth) + " 1 1";
      AddPicture(front, "Garland", "backdrop/garland", end).append_attribute("scale") = scale.c_str();
      // Has the place and scale of the wire, or the bulbs would not sit on it.
      AddLamp(front, "Bulbs", "backdrop/garland-light", end).append_attribute("scale") = scale.c_str();
    }
  }

  void AddRoom(const Room& room) {
    const pugi::xml_node place = AddNode(node, "Node", room.Name(), {room.left, room.Floor(), 0});
    // Gives places in the coordinates of room.left, not in distances from the room's node.
    const auto at = [&](double fromLeft, double height, double depth) {
      return Place{room.left + fromLeft, room.Floor() + height, depth};
    };
    AddPicture(place, "Room", "scene/room-" + room.colour, at(0, 0, Depth::room)).append_attribute("width") =
        Text(room.width).c_str();
    AddWarmLight(place, room.width, at(room.width / 2, 0, Depth::warmLight));
    for (const Decoration& decoration : DecorationsOf(room)) AddDecoration(place, room, decoration);
    AddPicture(place, "SideLeft", "scene/side-" + room.colour + "-l", at(0, 0, Depth::sides));
    AddPicture(place, "SideRight", "scene/side-" + room.colour + "-r", at(room.width, 0, Depth::sides));
    // An annex closes itself with a wall at its right end and a slab at the height of one storey,
    // so it is taken to be on the ground. It gets no garland, power box or door.
    if (room.side == Side::Annex) {
      AddPicture(front, "Wall", "scene/wall", at(room.width, 0, Depth::wallEnd));
      AddSlab(room.left - house.x, room.left - house.x + room.width + wallThickness, storeyHeight);
      return;
    }
    if (room.IsOnGround()) AddGarland(room);
    if (CanBreak(room.Category())) {
      Place box = room.AtDoor(0.36, 2.95);
      box.z = Depth::onWall;
      AddPicture(place, "PowerBox", "scene/power-box", box);
    }
    // The door is in the wall towards the core: right of a left room, left of a right one. Both
    // values are the left edge of that wall, so the second lies one thickness before the room.
    const double wall = room.side == Side::Left ? room.width : -wallThickness;
    AddPart(front, "Door", "Door", at(wall, 0, Depth::door)).append_attribute("kind") =
        room.Category() == RoomCategory::Toilet ? "Toilet" : "Normal";
  }

  const Building& building;
  const House& house;
  // Must be declared before front, because members are initialised in this order and front is
  // added to node.
  const pugi::xml_node node;
  const pugi::xml_node front;  // walls, slabs and doors, which are outdoors
};

}  // namespace

void AddHouse(pugi::xml_node parent, const Building& building, const House& house) {
  // The builder ends with this statement; what it added stays in the document of the parent.
  HouseBuilder(parent, building, house).Build();
}

}  // namespace Builder
