/*
 * Turns a building into facts that the checks can read: its rooms, pieces of furniture, seats and
 * routes. CheckGeometry drives this, with one SceneFacts for each pass of its loop. The destructor
 * clears the current scene at the end of a pass, before the next building makes its own. The
 * checks get the facts as const and add what they find to one list of problems.
 */
#include "builder/check/scenes/SceneFacts.h"

#include <cmath>

#include "builder/scenes/Measures.h"
#include "building/scene/FurnishedScene.h"
#include "engine/base/ProtocolBuffers.h"
#include "engine/render/Atlas.h"
#include "engine/scene/Scene.h"

namespace Builder {

using namespace Engine;

namespace {

void CollectSeats(const Ref<Object>& piece, std::vector<SceneFacts::Seat>& seats) {
  // Somebody looks right when the face lies to the right of the place; without a face they count
  // as looking left.
  const auto add = [&](const Object& place, const Ref<Object>& face, bool isWork) {
    const Vector3 at = place.WorldPosition();
    seats.push_back({at, isWork, face && face->WorldPosition().x > at.x, piece});
  };
  for (const Ref<Object>& child : piece->Children()) {
    if (child->Name() == "workPos") add(*child, piece->Find("face"), true);
    if (child->Tag() == "TAG_WORK_POSITON") add(*child, child->Child(0), false);
  }
}

}  // namespace

// Content and name are kept as references, so the content and the building's row must outlive this
// object.
SceneFacts::SceneFacts(const Content& content, const Nuvor::Game::Tables::tRoomList& building)
    : content(content), name(building.scene_name), tables(content.tables), hasYard(building.floor_count > 1) {
  Scene::Create(name);
  root = Nuvor::Game::FurnishedScene::Make(name, 1);
  // The root stays null then, and whoever uses the facts must test it first.
  if (!root) return;
  for (const auto* row : tables.In(building)) {
    const Ref<Object> object = root->Find("StaticScene/Rooms/" + row->object_name);
    const Ref<Object> marks = object ? object->Find("room_common") : nullptr;
    if (!marks) continue;  // reported with what the scene lacks
    Room& room = rooms.emplace_back(Room{row, object, marks->WorldPosition(), {}, {}});
    for (const Ref<Object>& slot : object->Find("furniture")->Children()) {
      // The piece lies two levels below its slot, which CheckPieces climbs again to name it.
      const Ref<Object> piece = slot->Child(0) ? slot->Child(0)->Child(0) : nullptr;
      if (!piece) continue;
      room.pieces.push_back(piece);
      CollectSeats(piece, room.seats);
    }
  }
  if (const auto file = Assets::Load<Bytes>("Path/" + name + "/Path.asset")) {
    routes = ReadProtocolBuffers<Nuvor::Game::FloorPathLib>(file->bytes);
  }
}

SceneFacts::~SceneFacts() { Scene::Clear(); }

std::vector<SceneFacts::Drawn> SceneFacts::PicturesBelow(const Object& object) {
  std::vector<Drawn> pictures;
  for (const Ref<Picture>& picture : object.GetAllBelow<Picture>(false)) {
    const Affine& world = picture->Owner().World();
    const Rectangle own = picture->Extent();
    pictures.push_back({{world.Point(own.low), world.Point(own.high)},
                        world.origin.z,
                        picture->order,
                        picture->Owner().Path(&object)});
  }
  return pictures;
}

void CheckGeometry(const Content& content, Problems& problems) {
  std::vector<Asset<Atlas>> atlases;  // for the sizes of pictures
  for (const char* atlas : {"scene", "traffic", "furniture", "backdrop"}) {
    atlases.push_back(Assets::Load<Atlas>(std::string("Atlas/") + atlas));
  }
  for (const auto& building : content.tables.tRoomList.items) {
    if (!content.scenes.contains(building.scene_name)) continue;
    const SceneFacts scene(content, building);
    for (const auto check :
         {CheckWays, CheckOrder, CheckSpace, CheckHouses, CheckView, CheckZones, CheckTimes, CheckHiding}) {
      if (scene.root) check(scene, problems);
    }
  }
}

// Rounds to the nearest multiple: with houses 60 apart, 29 belongs to 0 and 31 to 60.
float SceneFacts::HouseAt(float x) { return houseDistance * std::round(x / houseDistance); }

float SceneFacts::HeightOnFloor(const Vector3& place) {
  // The small addition keeps a place a hair below a storey's floor in that storey. At 1.9995
  // storeys it counts as just under the floor of the next one, and not as almost a whole storey
  // high.
  return place.y < 0 ? place.y : place.y - storeyHeight * std::floor(place.y / storeyHeight + 0.001f);
}

}  // namespace Builder
