/*
 * Checks which rooms share a house and whether neighbours can be told apart by their walls. The
 * house number comes from where a room stands in the scene, and the tables are compared with it.
 * CheckHouses runs two independent passes over the same rooms, and both only add to the problems.
 */
#include <cmath>
#include <map>

#include "builder/check/scenes/SceneFacts.h"
#include "builder/scenes/Measures.h"

namespace Builder {
namespace {

using Nuvor::Game::RoomCategory;
using Room = SceneFacts::Room;

// HouseAt gives the middle of the nearest house, a multiple of the distance between them. With
// houses 60 apart, a room at 62 belongs to the middle 60, and so to house 2.
int32_t HouseOf(const Room& room) {
  return 1 + static_cast<int32_t>(SceneFacts::HouseAt(room.floor.x) / houseDistance);
}

// People visit only the first room of a kind in their house, and no way leads from the property centre to
// these toilets.
void CheckCompany(const SceneFacts& scene, Problems& problems) {
  std::map<std::pair<int32_t, RoomCategory>, const Room*> onlyOnes;  // by house and category
  for (const Room& room : scene.rooms) {
    const int32_t house = HouseOf(room);
    const RoomCategory category = room.Category();
    if (house != room.row->floor_belong) {
      problems.Add(scene.name, "{0} stands in house {1}, but {2} says {3}", room.Name(), house,
                   PlaceOf("tRoomType", room.row->id, "floor_belong"), room.row->floor_belong);
    }
    if (category != RoomCategory::MeetingRoom && category != RoomCategory::Toilet) continue;
    // emplace keeps the room that came first, so later ones of the same kind are reported against
    // it. The pointers lead into scene.rooms, which doesn't change meanwhile.
    const auto [first, isNew] = onlyOnes.emplace(std::pair(house, category), &room);
    if (!isNew) {
      problems.Add(scene.name, "nobody would visit {0}: {1} is in the same house", room.Name(),
                   first->second->Name());
    }
  }
  // This needs the finished map, as a toilet may be listed after the property centre of its house.
  for (const Room& room : scene.rooms) {
    if (room.Category() != RoomCategory::PropertyCenter) continue;
    const auto toilet = onlyOnes.find({HouseOf(room), RoomCategory::Toilet});
    if (toilet == onlyOnes.end() || toilet->second->Name() == "Toilet_102") continue;
    problems.Add(scene.name, "{0} can't be in the house of {1}: no handyman would find it",
                 toilet->second->Name(), room.Name());
  }
}

std::string WallsOf(const SceneFacts& scene, const Room& room) {
  const auto object =
      scene.root->Find(Engine::Format("StaticScene/Houses/House{0}/{1}/Room", HouseOf(room), room.Name()));
  const auto picture = object ? object->Get<Engine::Picture>() : nullptr;
  return picture ? Engine::WriteAttribute(picture->sprite) : "";
}

void CheckColours(const SceneFacts& scene, Problems& problems) {
  for (const Room& room : scene.rooms) {
    for (const Room& other : scene.rooms) {
      // Stopping at the room itself compares each pair once, and no room with itself.
      if (&other == &room) break;
      // Floors at the same height with middles 8 apart are neighbours, with middles 9 apart they
      // aren't.
      const bool besides =
          std::abs(room.floor.y - other.floor.y) < 1 && std::abs(room.floor.x - other.floor.x) < 9;
      const bool above =
          std::abs(room.floor.x - other.floor.x) < 1 && std::abs(room.floor.y - other.floor.y) < 4;
      // The power room is one with the toilets beside it.
      if ((!besides && !above) || !room.HasDoor() || !other.HasDoor()) continue;
      if (WallsOf(scene, room) != WallsOf(scene, other)) continue;
      problems.Add(scene.name, "{0} and {1} are neighbours of the same colour", other.Name(), room.Name());
    }
  }
}

}  // namespace

void CheckHouses(const SceneFacts& scene, Problems& problems) {
  CheckCompany(scene, problems);
  CheckColours(scene, problems);
}

}  // namespace Builder
