/*
 * Checks that the routes people need exist and join up. WayCheck derives the name of each way from
 * the rooms, racks and houses in the scene, and Need looks it up and compares its two ends with
 * the places where they must lie. Some of these places are objects in the scene, others are the
 * ends of further ways, so one way can serve as the measure for the next. Run goes through the
 * rooms first, then the deliveries, the ways from the gate and the circles.
 */
#include <optional>

#include "builder/check/scenes/SceneFacts.h"

namespace Builder {
namespace {

using Engine::Format;
using Engine::Vector3;
using Nuvor::Game::EFloorPathType;
using Nuvor::Game::FloorPathNode;
using Room = SceneFacts::Room;

std::string Text(Vector3 place) { return Engine::WriteAttribute(place); }

// A figure is put on the first point of each leg of its way, so legs must meet to the last bit.
class WayCheck {
 public:
  WayCheck(const SceneFacts& scene, Problems& problems) : scene(scene), problems(problems) {}

  // A room without a door is passed over here, though it can still be the goal of a visit from
  // another room.
  void Run() {
    for (const Room& room : scene.rooms) {
      if (!room.HasDoor()) continue;
      // Every seat needs its own way, and all of them must end at the same door.
      for (const SceneFacts::Seat& seat : room.seats) Need(room.Name(), seat.place, DoorOf(room));
      CheckWayOut(room);
      if (HasDesks(room.Category())) CheckVisits(room);
      if (room.IsOffice()) CheckPickUp(room);
    }
    CheckDeliveries();
    if (!scene.hasYard) {
      for (const char* key : {"GateToBus", "GateToDismiss", "GateToManagerCar"}) Need(key, Gate(), {});
    }
    CheckCircles();
  }

 private:
  using Spot = std::optional<Vector3>;

  const FloorPathNode* Find(std::string_view key, Spot start = {}) const {
    const EFloorPathType type = Nuvor::Game::FloorPathByName(key);
    for (const FloorPathNode& node : scene.routes.listPathNode) {
      // Compares exactly, with no tolerance. Without a start the first way of this type is taken.
      if (node.floorPathType == type && (!start || node.pathInfo.posA == *start)) return &node;
    }
    return nullptr;
  }

  // Where these are not known, any end will do.
  void Need(const std::string& key, Spot start, Spot end) {
    const FloorPathNode* const node = Find(key, start);
    if (!node || node->pathInfo.path.empty()) {
      return problems.Add(scene.name, "there is no way {0}{1}", key, start ? " from " + Text(*start) : "");
    }
    const auto& [from, path] = node->pathInfo;
    // The start is stored twice, as posA and as the first point of the path. Find goes by posA, so
    // the path itself is compared here.
    if (path.front() != from)
      problems.Add(scene.name, "the way {0} from {1} begins elsewhere", key, Text(from));
    if (end && path.back() != *end) {
      problems.Add(scene.name, "the way {0} ends at {1} and not at {2}", key, Text(path.back()), Text(*end));
    }
  }

  Spot EndOf(std::string_view key) const {
    const FloorPathNode* const node = Find(key);
    return node && !node->pathInfo.path.empty() ? Spot(node->pathInfo.path.back()) : std::nullopt;
  }
  // The door isn't marked in the scene: it is where the first listed way of the room ends, and the
  // others are measured against that.
  Spot DoorOf(const Room& room) const { return EndOf(room.Name()); }
  // The end of this one way decides where the gate is for all other rooms.
  Spot Gate() const { return EndOf("Office_1ToGate"); }
  Spot PlaceOf(const Engine::Ref<Engine::Object>& object) const {
    return object ? Spot(object->WorldPosition()) : std::nullopt;
  }
  Spot PowerBoxOf(const Room& room) const { return PlaceOf(room.object->Find("room_common/powerBox/pos")); }
  Spot YardOf(int32_t house) const {
    return PlaceOf(scene.root->Find(Format("StaticScene/Translate/Translate{0}", house)));
  }

  void CheckWayOut(const Room& room) {
    // Without a yard everybody leaves by the gate, and no way from the power box to the outside is
    // asked for.
    if (!scene.hasYard) return Need(room.Name() + "ToGate", DoorOf(room), Gate());
    Need(room.Name() + "ToTranslate", DoorOf(room), YardOf(room.row->floor_belong));
    if (CanBreak(room.Category())) {
      Need(room.Name() + "FixToTranslate", PowerBoxOf(room), YardOf(room.row->floor_belong));
    }
  }

  // Employees go to the other rooms of their house, the boss and the handymen to what is broken in it.
  void CheckVisits(const Room& room) {
    for (const Room& other : scene.rooms) {
      if (other.row->floor_belong != room.row->floor_belong) continue;
      // The name joins both rooms, such as Office_1ToToilet_102. Office workers must arrive at the
      // door of the other room, the rest at its power box.
      const std::string key = room.Name() + "To" + other.Name();
      if (room.IsOffice() && IsFacility(other.Category())) Need(key, DoorOf(room), DoorOf(other));
      if (!room.IsOffice() && CanBreak(other.Category())) Need(key, DoorOf(room), PowerBoxOf(other));
    }
  }

  std::vector<Engine::Ref<Engine::Object>> Racks(int32_t house) const {
    const auto floor = scene.root->Find(Format("StaticScene/TakeOutRack/Floor{0}", house));
    return floor ? floor->Children() : std::vector<Engine::Ref<Engine::Object>>();
  }

  void CheckPickUp(const Room& office) {
    for (const auto& rack : Racks(office.row->floor_belong)) {
      for (const auto& point : rack->Find("TakePos")->Children()) {
        // The key names only the office, so the ways from different racks differ in nothing but
        // their start.
        Need("TakeOutRackTo" + office.Name(), PlaceOf(point), DoorOf(office));
      }
    }
  }

  void CheckDeliveries() {
    int32_t house = 1;
    // Houses are counted from 1 up to the first one without racks, so a gap in the numbers ends
    // the search.
    for (auto racks = Racks(house); !racks.empty(); racks = Racks(++house)) {
      for (const auto& rack : racks) {
        const Spot drop = PlaceOf(rack->Find("DeliverPos"));
        if (house == 1) {
          Need("TakeOutRack1ToDeliver", drop, {});
        } else {
          // For house 2 this asks for TakeOutRack2ToTranslate2, as both places in the name take
          // the same number.
          Need(Format("TakeOutRack{0}ToTranslate{0}", house), drop, YardOf(house));
        }
      }
    }
    // Goes on from where the delivery way of house 1 ends, so a change to that way moves the start
    // expected here.
    if (scene.hasYard) Need("DeliverTranslateToTranslate1", EndOf("TakeOutRack1ToDeliver"), YardOf(1));
  }

  // A circle begins where the one before it ended, or both do so out of sight.
  void CheckCircles() {
    const std::vector<int32_t>& circles = scene.routes.listCircleIndex;
    if (circles.empty()) problems.Add(scene.name, "has no way to wander about");
    for (size_t i = 0; i < circles.size(); ++i) {
      const Vector3 end = scene.routes.listPathNode[circles[i]].pathInfo.path.back();
      // After the last circle comes the first again: of three, the one with index 2 is followed by
      // index 0.
      const Vector3 next = scene.routes.listPathNode[circles[(i + 1) % circles.size()]].pathInfo.posA;
      constexpr float hidden = 0.3f;
      // Different ends are accepted only when both lie at least this deep.
      if (end == next || (end.z >= hidden && next.z >= hidden)) continue;
      problems.Add(scene.name, "Circle{0} ends at {1}, but the next begins at {2}", i + 1, Text(end),
                   Text(next));
    }
  }

  const SceneFacts& scene;
  Problems& problems;
};

}  // namespace

void CheckWays(const SceneFacts& scene, Problems& problems) { WayCheck(scene, problems).Run(); }

}  // namespace Builder
