/*
 * Makes the game's templates and checks that they have the nodes that code and tables ask for.
 * CheckNodes first goes through the registered template uses, each of which brings its own check,
 * then through the town map and the places to visit, whose node names are built from table values.
 * One Backstage makes the templates for all these steps.
 */
#include "engine/scene/Nodes.h"

#include "builder/check/Backstage.h"
#include "builder/check/Sides.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Atlas.h"

namespace Builder {
namespace {

using Engine::Format, Engine::Object, Engine::Ref;

// Each building of the town stands in its region of the map.
void CheckMap(const Content& content, const Backstage& backstage, Problems& problems) {
  const Ref<Object> map = backstage.Make("UI/View/UICityMapView.prefab");
  // Without the map each building would be reported as missing on it.
  if (!map) return;
  for (const auto& building : content.tables.tProperty.items) {
    // Area 3 and mode_name Bank give MapRect/Map/district_3/Unlock/Bank/UIPos.
    const std::string place =
        Format("MapRect/Map/district_{0}/Unlock/{1}/UIPos", building.area, building.mode_name);
    if (!map->Find(place))
      problems.Add(PlaceOf("tProperty", building.id, "mode_name"), "the map has no \"{0}\"", place);
  }
}

// A house or car shop that can be visited, with room for so many cars.
void CheckVisit(const Content& content, const Backstage& backstage, uint32_t id, size_t cars,
                Problems& problems) {
  const auto* const building = FindRow(content.tables.tProperty, id);
  if (!building) return;
  const std::string path = Format("Model/building/{0}.prefab", building->mode_name);
  const Ref<Object> place = backstage.Make(path);
  if (!place) return problems.Add(path, "the package has no such template");
  std::vector<std::string> needed{"Focus", "MoveBounds", "ClickGround", "TimeLine"};
  // The nodes are numbered from 1. Two cars add carPos and CarPath below Cars/pos1 and Cars/pos2,
  // so eight nodes are needed in all.
  for (size_t car = 1; car <= cars; ++car) {
    for (const char* part : {"carPos", "CarPath"}) needed.push_back(Format("Cars/pos{0}/{1}", car, part));
  }
  for (const std::string& node : needed) {
    if (!place->Find(node)) problems.Add(path, "has no \"{0}\"", node);
  }
}

}  // namespace

void CheckNodes(const Content& content, Problems& problems) {
  const Backstage backstage(content);
  std::vector<Engine::Asset<Engine::Atlas>> atlases;  // for the sizes of pictures
  for (const std::string& file : Engine::Package::List("UI/Atlas/"))
    atlases.push_back(Engine::Assets::Load<Engine::Atlas>(file));
  for (const auto& [path, check] : Engine::TemplateUses::All()) {
    const Ref<Object> root = backstage.Make(path);
    if (!root) {
      problems.Add(path, "the package has no such template");
      // The steps below dereference root, so they can't run without it.
      continue;
    }
    const auto file = Engine::Assets::Load<Engine::Template>(path);
    for (const std::string& problem : file->Problems()) problems.Add(path, "{0}", problem);
    if (path.starts_with("UI/View/")) CheckSides(path, *root, problems);
    // The check calls back with the node and the kind it wanted; the template's path is added
    // here.
    check(*root, [&](const std::string& node, std::string_view wanted) {
      problems.Add(path, "has no {0} at \"{1}\"", wanted, node);
    });
  }
  CheckMap(content, backstage, problems);
  for (const auto& house : content.tables.tHouse.items)
    CheckVisit(content, backstage, house.buildingId, house.garage.size(), problems);
  for (const auto& shop : content.tables.tCarShop.items)
    CheckVisit(content, backstage, shop.id, shop.sellCar.size(), problems);
}

}  // namespace Builder
