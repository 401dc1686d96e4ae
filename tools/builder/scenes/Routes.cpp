/*
 * Bakes the walking routes of a building into a library of keyed paths, rounded to four digits
 * except where a point must meet the scene exactly. Bake goes through the rooms with doors, then
 * the racks, the street and the wander circles; its helpers put legs together, and Store files the
 * result under the type that belongs to its key. Seats and racks are looked up by name in the
 * scene, so those nodes must be finished before.
 */
#include "builder/scenes/Routes.h"

#include <array>

#include "builder/scenes/Nodes.h"
#include "builder/scenes/Ways.h"

namespace Builder {
namespace {

using namespace Nuvor::Game;
using Engine::Format;
using Points = Ways::Points;

bool IsOffice(const Room& room) { return room.Category() == RoomCategory::Office; }

class Baker {
 public:
  Baker(const Building& building, pugi::xml_node scene, FurnitureModels& models)
      : building(building), scene(scene), models(models), hasYard(building.houses.size() > 1) {
    library.sceneName = building.row.scene_name;
  }

  // Needs a power box for each room, in the same order. The library is moved out at the end, so a
  // Baker bakes once.
  FloorPathLib Bake(const std::vector<Engine::Vector3>& powerBoxes) {
    for (size_t i = 0; i < building.rooms.size(); ++i) {
      const Room& room = building.rooms[i];
      if (!room.HasDoor()) continue;
      AddSeats(room);
      AddWayOut(room, powerBoxes[i]);
      for (size_t other = 0; other < building.rooms.size(); ++other) {
        if (building.rooms[other].house == room.house)
          AddVisit(room, building.rooms[other], powerBoxes[other]);
      }
    }
    for (const House& house : building.houses) AddRack(house);
    AddStreet();
    // A building with more than three houses gets no circles.
    if (building.houses.size() == 1) AddCirclesOfHouse();
    if (building.houses.size() == 2) AddCirclesOfTwo();
    if (building.houses.size() == 3) AddCirclesOfThree();
    return std::move(library);
  }

 private:
  Ways WaysOf(const Room& room) const { return Ways(building.houses[room.house - 1]); }

  using Path = std::vector<Engine::Vector3>;

  static Path Baked(const std::vector<Points>& legs) {
    Path path;
    for (const Place& point : Join(legs)) path.push_back(Rounded(point));
    return path;
  }

  // The path must have a point, since its first one is also kept as the start; that copy is taken
  // before the path is moved away.
  void Store(const std::string& key, Path path) {
    const EFloorPathType type = FloorPathByName(key);
    if (type == EFloorPathType::None) return;  // the plan can't be so: the checker says why
    const Engine::Vector3 start = path.front();
    library.listPathNode.push_back({type, key, {start, std::move(path)}});
  }

  void Add(const std::string& key, const std::vector<Points>& legs) { Store(key, Baked(legs)); }

  // `start`: a place of the scene, which the route must meet to the last bit.
  void AddFrom(const std::string& key, Engine::Vector3 start, const std::vector<Points>& legs) {
    // The start goes in after the rounding: a sum of rounded places or a turned seat needn't have
    // four digits, and would then miss its node.
    Path path = Baked(legs);
    path.insert(path.begin(), start);
    Store(key, std::move(path));
  }

  // From each seat straight to the aisle and along it to the door.
  void AddSeats(const Room& room) {
    const pugi::xml_node node = FindNode("StaticScene/Rooms/" + room.Name() + "/furniture");
    const double height = room.Floor() + aisle;
    for (const auto& slot : room.row.floor_list) {
      const std::string name = Format("{0}_{1}", slot[0], slot[2]);
      // The slot's node is where the camera goes; its first child holds the real place of the
      // piece. The name must be put together as in SceneMaker::AddRoom.
      const Engine::Affine set = WorldOf(node.find_child_by_attribute("name", name.c_str()).first_child());
      for (const FurnitureModels::Seat& seat : models.SeatsOf(slot[0])) {
        const Engine::Vector3 place = (set * seat.place).origin;
        // The seats of a room share its name as their key, so the library gets a path per seat. On
        // storey 2 the aisle lies at 7.2 + 0.94 = 8.14, but its depth is 0.094, from the height
        // above that floor.
        AddFrom(room.Name(), place, {{{place.x, height, aisle * depthOfHeight}, WaysOf(room).Door(room)}});
      }
    }
  }

  void AddWayOut(const Room& room, Engine::Vector3 powerBox) {
    const Ways ways = WaysOf(room);
    const Points door{ways.Door(room)};
    // A single house is left through its ground storey and the gate. With several, the way ends in
    // the yard, and a repairer gets a way out of his own.
    if (!hasYard) return Add(room.Name() + "ToGate", {door, ways.Ride(room.storey, 0), {ways.Gate()}});
    Add(room.Name() + "ToTranslate", {door, ways.LandingToYard(room.storey)});
    if (!CanBreak(room.Category())) return;
    AddFrom(room.Name() + "FixToTranslate", powerBox, {door, ways.LandingToYard(room.storey)});
  }

  // Within a house: employees to the facilities, the boss and the handymen to whatever is broken.
  void AddVisit(const Room& room, const Room& other, Engine::Vector3 powerBox) {
    // The last test compares addresses, so both rooms must be elements of building.rooms, not
    // copies.
    if (!other.HasDoor() || !HasDesks(room.Category()) || &room == &other) return;
    const Ways ways = WaysOf(room);
    const std::vector<Points> legs{
        {ways.Door(room)}, ways.Ride(room.storey, other.storey), {ways.Door(other)}};
    const std::string key = room.Name() + "To" + other.Name();
    if (IsOffice(room)) {
      if (IsFacility(other.Category())) Add(key, legs);
      return;
    }
    if (!CanBreak(other.Category())) return;
    Path path = Baked(legs);
    // The power box is added after the baking, so it stays unrounded, as the start does in
    // AddFrom.
    path.push_back(powerBox);
    Store(key, std::move(path));
  }

  // Couriers bring the food to the rack, employees take it from there.
  void AddRack(const House& house) {
    const Ways ways(house);
    const pugi::xml_node rack =
        FindNode(Format("StaticScene/TakeOutRack/Floor{0}", house.number)).first_child();
    const Engine::Vector3 drop = PlaceOf(rack.find_child_by_attribute("name", "DeliverPos"));
    if (house.number == 1) {
      AddFrom("TakeOutRack1ToDeliver", drop, {ways.PavementToLanding(), {ways.Cabin(0)}});
    } else {
      AddFrom(Format("TakeOutRack{0}ToTranslate{0}", house.number), drop,
              {ways.PavementToLanding(), ways.LandingToYard(0)});
    }
    // Each office of the house gets a path from each taking place, under one key: two places and
    // three offices make six paths.
    for (const pugi::xml_node point : rack.find_child_by_attribute("name", "TakePos")) {
      for (const Room& room : building.rooms) {
        if (room.house != house.number || !IsOffice(room)) continue;
        AddFrom("TakeOutRackTo" + room.Name(), PlaceOf(point),
                {ways.PavementToLanding(), ways.Ride(0, room.storey), {ways.Door(room)}});
      }
    }
  }

  void AddStreet() {
    const Ways ways(building.houses[0]);
    if (hasYard) {
      Points way = ways.LandingToYard(0);
      way.erase(way.begin());  // the couriers' door is the cabin
      return Add("DeliverTranslateToTranslate1", {way});
    }
    const Points out{ways.Gate(), ways.Pavement()};
    // Behind the bus at its stop, and behind the advertising column.
    Add("GateToBus", {out, {{1.94, -0.45, -0.045}, {1.94, -1.36, -0.136}}});
    Add("GateToManagerCar", {out, {{-5.0, -0.45, -0.045}, {-5.6, -0.28, -0.028}}});
    Add("GateToDismiss", {out, {{-5.0, -0.45, -0.045}, {-5.75, -0.30, -0.030}}});
  }

  // --- Wander circles

  // Where guards and pets rest.
  struct Stop {
    int house = 1;
    enum { Street, Landing, Yard } kind = Street;
    double x = 0, y = 0;
    // y counts from the ground, so 8.10 / 3.6 gives storey 2 and 4.50 / 3.6 gives storey 1.
    int Storey() const { return kind == Landing ? static_cast<int>(y / storeyHeight) : 0; }
  };

  // Gives the way from a stop to the lift of its house; AddCircle reverses it for the stop where a
  // leg ends. A yard ignores x and y.
  Points ToLanding(const Stop& stop) const {
    const House& house = building.houses[stop.house - 1];
    const Ways ways(house);
    if (stop.kind == Stop::Yard) return Reversed(ways.LandingToYard(0));
    // Depth follows the height above the stop's own floor: 8.10 - 7.2 = 0.90 gives 0.090.
    const double height = stop.y - stop.Storey() * storeyHeight;
    const Points place{house.At(stop.x, stop.y, height * depthOfHeight)};
    return stop.kind == Stop::Street ? Join({place, ways.PavementToLanding()}) : place;
  }

  void AddCircle(const Stop& from, const Stop& to) {
    // The lift of the first stop's house serves the whole leg, so both stops must belong to the
    // same house.
    const Ways ways(building.houses[from.house - 1]);
    Points start = ToLanding(from), end = Reversed(ToLanding(to));
    // Taken before Add, so it is the index that the new path will get; the key is made afterwards
    // and counts from 1.
    library.listCircleIndex.push_back(static_cast<int32_t>(library.listPathNode.size()));
    const std::string key = Format("Circle{0}", library.listCircleIndex.size());
    const bool staysOutside = from.kind == Stop::Street && to.kind == Stop::Street;
    if (staysOutside) return Add(key, {{start.front()}, {end.back()}});
    Add(key, {start, ways.Ride(from.Storey(), to.Storey()), end});
  }

  void AddCirclesOfHouse() {
    const std::array<Stop, 7> stops{Stop{.x = 1.2, .y = -0.30},
                                    {.x = -4.4, .y = -0.66},
                                    {.x = -2.6, .y = -0.66},
                                    {.kind = Stop::Landing, .x = 0.22, .y = 8.10},
                                    {.kind = Stop::Landing, .x = -0.22, .y = 4.50},
                                    {.x = 5.4, .y = -0.30},
                                    {.x = 3.2, .y = -0.66}};
    // The last stop leads back to the first, which closes the round.
    for (size_t i = 0; i < stops.size(); ++i) AddCircle(stops[i], stops[(i + 1) % stops.size()]);
  }

  static Stop First(int house) { return {.house = house, .x = 1.2, .y = -0.30}; }
  static Stop Third(int house) { return {.house = house, .x = -2.6, .y = -0.66}; }
  static Stop YardOf(int house) { return {.house = house, .kind = Stop::Yard}; }

  // Going from one house to the other has no path: a leg ends in one yard and the next begins in
  // the other's. The order of the calls gives the circles their numbers, and the seven legs must
  // follow each other to close the round.
  void AddCirclesOfTwo() {
    const Stop second{.x = -4.4, .y = -0.66}, seventh{.x = 3.2, .y = -0.66};
    AddCircle(First(1), second);
    AddCircle(second, Third(1));
    AddCircle(Third(1), YardOf(1));
    AddCircle(YardOf(2), First(2));
    AddCircle(First(2), YardOf(2));
    AddCircle(YardOf(1), seventh);
    AddCircle(seventh, First(1));
  }

  void AddCirclesOfThree() {
    AddCircle(First(1), Third(1));
    AddCircle(Third(1), YardOf(1));
    for (const int house : {2, 3}) {
      AddCircle(YardOf(house), Third(house));
      AddCircle(Third(house), YardOf(house));
    }
    AddCircle(YardOf(1), First(1));
  }

  pugi::xml_node FindNode(std::string_view path) const {
    pugi::xml_node node = scene;
    // A missing name yields an empty node, and pugixml lets the search run on from there to an
    // empty result.
    while (!path.empty()) {
      node = node.find_child_by_attribute("name", std::string(Engine::TakePart(path, '/')).c_str());
    }
    return node;
  }

  const Building& building;
  const pugi::xml_node scene;
  FurnitureModels& models;
  const bool hasYard;  // several houses
  FloorPathLib library;
};

}  // namespace

FloorPathLib BakeRoutes(const Building& building, pugi::xml_node scene,
                        const std::vector<Engine::Vector3>& powerBoxes, FurnitureModels& models) {
  return Baker(building, scene, models).Bake(powerBoxes);
}

}  // namespace Builder
