#include "builder/scenes/Furniture.h"

#include <cmath>

#include "engine/base/TextFormat.h"

namespace Builder {
namespace {

constexpr double front = 0.10, back = 0.58, wall = 1.08;  // rows of furniture, above the floor's front edge
constexpr double wallDepth = 0.19;                        // just before the picture of the room
constexpr double deskDistance = 1.05;

// What stands where depends on the room's width: desks fill it, all else keeps to a wall or the middle.
class Furnisher {
 public:
  explicit Furnisher(const Room& room)
      : room(room),
        width(room.width),
        columns(std::lround(width) - 1),
        margin((width - deskDistance * (columns - 1)) / 2),
        extra((width - 4) / 2) {}

  Place Find(int32_t category, int32_t index) const {
    switch (category) {
      // Boss's room
      case 103101:  // boss desk
        return On(1.74 + extra, front);
      case 103102:  // secretary desk
        return On(3.28 + extra, front);
      case 103103:  // night manager's desk
        return On(2.42 + extra, back);
      case 103105:  // day manager's desk
        return On(0.80 + extra, back);
      case 103106:  // safe
        return On(0.44, wall);
      case 103107:  // paintings
        return Hung((index == 0 ? 0.62 : 2.62) + extra, 2.86);

      // Offices and property centre
      case 103104:  // office desks
      case 103131:  // service benches
        return Desk(index);
      case 103111:  // printer
        return On(margin + 1.54, wall);
      case 103112:  // water
        return On(margin + 0.49, wall);
      case 103113:  // plant
        return On(0.36, front);
      case 103114:  // air conditioner
        return Hung(width == 4 ? 2.2 : 2.35, 3.02);
      case 103115:  // filing cabinet
        return On(width - 0.40, wall);
      case 103116:  // coffee corner
        return On(0.38, wall);
      case 103132:  // tool wall
        return Hung(0.92 + extra, 2.98);
      case 103133:  // monitors
        return Hung(2.42 + extra, 3.00);

      // Facilities
      case 103121:
        return Generator(index);
      case 103141:  // toilet cubicles
        return On(width - 0.62 - 0.76 * index, 1.04);
      case 103142:  // washbasin
        return On(room.Category() == RoomCategory::Gym ? width - 0.8 : 1.02, 1.06);
      case 103143:
        return Fan();
      case 103151:  // meeting tables
        return On(width / 2 + (index == 0 ? -0.17 : 0.17), index == 0 ? front : back);
      case 103152:  // projector screen
        return Hung(width / 2, 3.14);
      case 103153:  // whiteboard
        return Hung(0.66, 2.92);
      case 103161:
        return Sofa(index);
      case 103162:  // fish tank
        return On(width - 0.95, 1.06);
      case 103171:  // arcade machines
        return On(0.75 + 1.05 * index, 0.98);
      case 103181:  // treadmills
        return On(0.95 + 1.35 * index, 0.34);
      default:
        throw BuildError(Engine::Format("{0} has no place for furniture {1}", room.Name(), category));
    }
  }

 private:
  Place On(double fromLeft, double height) const { return room.At(fromLeft, height); }
  Place Hung(double fromLeft, double height) const {
    Place place = room.At(fromLeft, height);
    place.z = wallDepth;
    return place;
  }

  // Three in front, three behind, then one of each for every further column, so that a desk keeps its place
  // when the company moves into wider rooms. The rows are half a desk apart: every face is seen.
  Place Desk(int32_t index) const {
    const bool isBack = index < 6 ? index >= 3 : index % 2 == 1;
    const int32_t column = index < 6 ? index % 3 : index / 2;
    return On(margin + (isBack ? -0.24 : 0.24) + deskDistance * column, isBack ? back : front);
  }

  Place Generator(int32_t index) const {
    const auto slots =
        std::ranges::count(room.row.floor_list, 103121, [](const auto& slot) { return slot[0]; });
    const double step = (width - 0.4) / std::ceil(static_cast<double>(slots) / 2);
    const bool isBack = index % 2 == 1;
    return On(0.2 + step * (index / 2 + 0.5) + (isBack ? 0.08 : -0.06), isBack ? 0.62 : 0.14);
  }

  Place Sofa(int32_t index) const {
    if (room.Category() == RoomCategory::GameRoom) return On(width - 1.0, 0.26);
    return index == 2 ? On(width / 2, 0.76) : On(index == 0 ? 1.05 : width - 1.05, 0.36);
  }

  Place Fan() const {
    switch (room.Category()) {
      case RoomCategory::MeetingRoom:
        return Hung(width - 0.98, 2.98);
      case RoomCategory::Toilet:
      case RoomCategory::Gym:
        return Hung(width - 1.38, 3.00);
      default:
        return Hung(width - 0.55, 2.98);
    }
  }

  const Room& room;
  const double width;
  const long columns;
  const double margin, extra;
};

void Collect(const Engine::Template::Element& element, const Engine::Affine& space,
             std::vector<FurnitureModels::Seat>& seats) {
  const Engine::Affine own = space * Engine::Affine::From(element.at, element.turn, element.scale);
  if (element.name == "workPos") seats.push_back({own, true});
  if (element.tag == "TAG_WORK_POSITON") seats.push_back({own, false});
  for (const auto& child : element.children) Collect(child, own, seats);
}

}  // namespace

Place FurniturePlace(const Room& room, int32_t category, int32_t index) {
  return Furnisher(room).Find(category, index);
}

FurnitureModels::FurnitureModels(Job& job) : job(job), aliases(job.Read("templates/aliases.xml")) {}

const std::vector<FurnitureModels::Seat>& FurnitureModels::SeatsOf(int32_t category) {
  const auto [found, isNew] = seats.try_emplace(category);
  if (!isNew) return found->second;
  const std::string path = Engine::Format("Model/furniture/{0}_1_std", category);
  const auto target = aliases.Find(path);
  if (!target) throw BuildError("templates/aliases.xml leads nowhere for " + path);
  const std::string file = "templates/" + target->path + ".xml";
  const auto model = Engine::Template::Parse(job.Read(file), file, target->parameters);
  for (const auto& element : model->Elements()) Collect(element, {}, found->second);
  return found->second;
}

}  // namespace Builder
