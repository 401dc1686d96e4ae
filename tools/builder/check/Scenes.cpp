/*
 * Compares each building's scene with the tables and the package, and reports what is lacking or
 * left over. CheckScenes builds the room index once and runs a fresh SceneCheck for each building
 * whose scene was found. Run starts at the scene root, checks fixed places, visitors and pictures,
 * then matches rooms with nodes in both directions. From a room the check goes on to its overlay,
 * its furniture places and the models that can stand there.
 */
#include <map>
#include <set>

#include "builder/check/Content.h"
#include "builder/check/Rooms.h"
#include "building/RoomCategory.h"

namespace Builder {
namespace {

using Nuvor::Game::Tables::tRoomList;
using Nuvor::Game::Tables::tRoomType;
using Element = Engine::Template::Element;

// One building's scene against its rows.
class SceneCheck {
 public:
  SceneCheck(const Content& content, const Rooms& rooms, const tRoomList& building, Problems& problems)
      : content(content), rooms(rooms), building(building), problems(problems) {}

  void Run(const Engine::Template& scene) {
    // The paths below are looked up from this element, so without it the check ends after one
    // problem.
    const auto root = std::ranges::find(scene.Elements(), "@Scene_Root", &Element::name);
    if (root == scene.Elements().end()) return Missing("@Scene_Root");
    for (const char* path :
         {"Dynamic/CameraInfo/Capsule", "Dynamic/BuildingName/text", "Dynamic/DeliveryPerson", "Dynamic/Bus",
          "Dynamic/Car", "Dynamic/BatEvent", "Dynamic/EventPos/EventNight/targetPt", "Map/A*"}) {
      if (!root->Find(path)) Missing(path);
    }
    CheckVisitors(*root);
    const Element* const starts = root->Find("RandomPoint");
    if (!starts || starts->children.empty()) Missing("RandomPoint with a place where guards and pets start");
    for (const Element& element : scene.Elements()) CheckPictures(element, "the scene");
    const Element* nodes = root->Find("StaticScene/Rooms");
    if (!nodes) return Missing("StaticScene/Rooms");

    // Names that the table gives to this building's rooms. The second loop needs them complete to
    // find nodes that belong to none.
    std::set<std::string> known;
    for (const tRoomType* room : rooms.In(building)) {
      known.insert(room->object_name);
      const Element* node = nodes->Find(room->object_name);
      if (!node) {
        Missing("StaticScene/Rooms/" + room->object_name);
        // Without a node there are no places to look into, so the room's overlay and furniture are
        // not checked either.
        continue;
      }
      CheckRoom(*room, *node);
    }
    for (const Element& node : nodes->children) {
      if (!known.contains(node.name)) {
        problems.Add(building.scene_name, "has a room {0}, which {1} doesn't list", node.name,
                     PlaceOf("tRoomList", building.id));
      }
    }
  }

 private:
  void Missing(const std::string& path) { problems.Add(building.scene_name, "lacks {0}", path); }

  // Where they come from, get out and wait for the boss.
  void CheckVisitors(const Element& root) {
    for (const auto& visitor : content.tables.tAD.items) {
      // Visitors that don't come to this building need no places in its scene.
      if (std::ranges::find(visitor.eventScene, building.id) == visitor.eventScene.end()) continue;
      for (const std::string& path :
           {"Dynamic/" + visitor.eventPos, "Dynamic/EventPos/" + visitor.npcRoot + "/spawnPt",
            "Dynamic/EventPos/" + visitor.npcRoot + "/targetPt"}) {
        if (!root.Find(path)) Missing(path);
      }
    }
  }

  void CheckRoom(const tRoomType& room, const Element& node) {
    // The scene name goes in twice: scene Town with room Hall gives
    // Model/scene/Struct/Town/Town_Hall_room_common.prefab.
    const std::string overlay = Engine::Format("Model/scene/Struct/{0}/{0}_{1}_room_common.prefab",
                                               building.scene_name, room.object_name);
    if (!content.exists(overlay)) problems.Add(building.scene_name, "the package has no {0}", overlay);
    CheckPictures(overlay);
    const Element* queue = node.Find("PlaceEntry");
    // Other rooms may do without PlaceEntry; for a facility a missing one counts like one with too
    // few places.
    if (IsFacility(room.room_category) && (!queue || queue->children.size() < 2)) {
      problems.Add(building.scene_name, "{0} needs PlaceEntry with two places to queue", room.object_name);
    }
    for (const auto& slot : room.floor_list) {
      // The first number is the furniture category and the third tells places of that category
      // apart: 12, 0, 3 leads to furniture/12_3. The second is not used here.
      const std::string path = Engine::Format("furniture/{0}_{1}", slot[0], slot[2]);
      const Element* place = node.Find(path);
      if (!place || place->children.empty()) {
        problems.Add(building.scene_name, "{0} lacks {1} with an object in it", room.object_name, path);
      } else {
        // Only the first object in the place names the look; further ones are not examined.
        CheckModels(slot[0], place->children[0].name);
      }
    }
  }

  // Pictures that templates name must be in their atlases. Those that the package lacks altogether are not
  // made yet.
  void CheckPictures(const std::string& path) {
    if (!Engine::Assets::Exists(path)) return;
    const auto model = Engine::Assets::Load<Engine::Template>(path);
    for (const Element& element : model->Elements()) CheckPictures(element, path);
  }
  void CheckPictures(const Element& element, const std::string& path) {
    for (const auto& part : element.parts) {
      for (const auto& value : part.values) {
        if (value.member->name != std::string_view("sprite")) continue;
        std::string_view picture = value.text;
        // TakePart cuts the atlas name off the front and leaves the picture's name: icons/coin
        // looks for coin in the atlas icons. An atlas that isn't known is passed over, but a known
        // one without the picture is a problem.
        const auto atlas = content.atlases.find(std::string(Engine::TakePart(picture, '/')));
        if (atlas == content.atlases.end() || atlas->second.contains(std::string(picture))) continue;
        problems.Add(building.scene_name, "{0} shows {1}, which is no picture", path, value.text);
      }
    }
    for (const Element& child : element.children) CheckPictures(child, path);
  }

  // The name of the object in a furniture place chooses among the looks of a piece.
  void CheckModels(int32_t category, const std::string& look) {
    const auto levels = rooms.furniture.find(category);
    // A category without rows has no levels to check. The insertion fails for a pair seen before,
    // so ten places with the same piece and look are checked once and give no repeated problems.
    if (levels == rooms.furniture.end() || !looks.emplace(category, look).second) return;
    for (const auto* row : levels->second) {
      // A look must exist at each level in the table: category 12 with levels 1 and 2 and look a
      // needs 12_1_a and 12_2_a.
      const std::string path =
          Engine::Format("Model/furniture/{0}_{1}_{2}.prefab", category, row->level, look);
      if (!content.exists(path)) problems.Add(building.scene_name, "the package has no {0}", path);
      CheckPictures(path);
    }
  }

  const Content& content;
  const Rooms& rooms;
  const tRoomList& building;
  Problems& problems;
  // Pairs of category and look already checked. They last for one scene, since each building gets
  // its own SceneCheck, so a lacking model is reported again for another scene.
  std::set<std::pair<int32_t, std::string>> looks;
};

}  // namespace

void CheckScenes(const Content& content, Problems& problems) {
  // Must outlive the loop, as each SceneCheck keeps a reference to it.
  const Rooms rooms(content.tables);
  for (const tRoomList& building : content.tables.tRoomList.items) {
    const auto scene = content.scenes.find(building.scene_name);
    if (scene == content.scenes.end()) {
      problems.Add(PlaceOf("tRoomList", building.id, "scene_name"), "the package has no scene {0}",
                   building.scene_name);
    } else {
      SceneCheck(content, rooms, building, problems).Run(*scene->second);
    }
  }
}

}  // namespace Builder
