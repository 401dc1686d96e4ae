#include "engine/scene/Nodes.h"

#include "builder/check/Content.h"
#include "engine/base/TextFormat.h"

namespace Builder {
namespace {

// Each building of the town stands in its region of the map.
void CheckMap(const Content& content, const Engine::Ref<Engine::Object>& hidden, Problems& problems) {
  const std::string path = "UI/View/UICityMapView.prefab";
  const auto file = content.exists(path) ? Engine::Assets::Load<Engine::Template>(path) : nullptr;
  const Engine::Ref<Engine::Object> map = file ? file->Make(hidden) : nullptr;
  if (!map) return;
  for (const auto& building : content.tables.tProperty.items) {
    const std::string place =
        Engine::Format("MapRect/Map/district_{0}/Unlock/{1}/UIPos", building.area, building.mode_name);
    if (!map->Find(place))
      problems.Add(PlaceOf("tProperty", building.id, "mode_name"), "the map has no \"{0}\"", place);
  }
}

}  // namespace

// Makes each template out of sight, as the game does before it shows one.
void CheckNodes(const Content& content, Problems& problems) {
  const Engine::Ref<Engine::Object> hidden = Engine::Object::Create("Hidden");
  hidden->SetActive(false);
  for (const auto& [path, check] : Engine::TemplateUses::All()) {
    const auto file = content.exists(path) ? Engine::Assets::Load<Engine::Template>(path) : nullptr;
    const Engine::Ref<Engine::Object> root = file ? file->Make(hidden) : nullptr;
    if (!root) {
      problems.Add(path, "the package has no such template");
      continue;
    }
    for (const std::string& problem : file->Problems()) problems.Add(path, "{0}", problem);
    check(*root, [&](const std::string& node, std::string_view wanted) {
      problems.Add(path, "has no {0} at \"{1}\"", wanted, node);
    });
  }
  CheckMap(content, hidden, problems);
  hidden->Destroy();
}

}  // namespace Builder
