/*
 * Reports where people would pop into or out of view. The pictures of the whole scene are gathered
 * first, together with those of a bus put for a moment at the end of its route. Then the last
 * point of certain ways and the starting place of each visitor are tested against this one list. A
 * place passes when pictures drawn before a person leave none of its sample points open.
 */
#include <algorithm>

#include "builder/check/scenes/SceneFacts.h"
#include "engine/motion/Route.h"

namespace Builder {
namespace {

using namespace Engine;
using Drawn = SceneFacts::Drawn;

// Whether pictures before a person cover the whole of it, from the feet to the top of the head.
bool IsHidden(const std::vector<Drawn>& pictures, Vector3 place) {
  constexpr int32_t orderOfPeople = 1;
  // Fifteen points, three across and five up, stand for the figure. Each may be covered by a
  // different picture, but a single open one is enough to fail.
  for (const float across : {-0.25f, 0.0f, 0.25f}) {
    for (const float up : {0.05f, 0.4f, 0.75f, 1.1f, 1.4f}) {
      const Vector2 point{place.x + across, place.y + up};
      const auto covers = [&](const Drawn& picture) {
        return picture.IsBefore(orderOfPeople, place.z) && picture.place.Contains(point);
      };
      if (std::ranges::none_of(pictures, covers)) return false;
    }
  }
  return true;
}

// The bus at its stop: it comes only in play.
std::vector<Drawn> BusOf(const SceneFacts& scene) {
  const auto object = scene.root->Find("Dynamic/Waypoint Manager/BusCome");
  const auto route = object ? object->Get<Route>() : nullptr;
  if (!route || route->points.empty()) return {};
  const Ref<Object> bus = Object::Create("Bus", object);
  const Ref<Picture> picture = bus->Add<Picture>();
  picture->sprite = Sprite("traffic/bus");
  picture->order = 1;
  bus->SetPosition(route->points.back());
  // Drawn holds values and no references to the picture, so the list stays valid after the bus is
  // destroyed.
  std::vector<Drawn> drawn = SceneFacts::PicturesBelow(*bus);
  bus->Destroy();
  return drawn;
}

}  // namespace

// Wherever somebody comes into the picture or leaves it.
void CheckHiding(const SceneFacts& scene, Problems& problems) {
  std::vector<Drawn> pictures = SceneFacts::PicturesBelow(*scene.root);
  const std::vector<Drawn> bus = BusOf(scene);
  pictures.insert(pictures.end(), bus.begin(), bus.end());
  for (const auto& node : scene.routes.listPathNode) {
    const std::string& key = node.desc;
    const bool vanishes = key == "GateToBus" || key == "GateToManagerCar" || key == "GateToDismiss" ||
                          key == "TakeOutRack1ToDeliver" || key.find("ToTranslate") != std::string::npos;
    if (!vanishes || IsHidden(pictures, node.pathInfo.path.back())) continue;
    problems.Add(scene.name, "people vanish in plain sight at the end of {0}", key);
  }
  const auto visitors = scene.root->Find("Dynamic/EventPos");
  if (!visitors) return;
  for (const Ref<Object>& visitor : visitors->Children()) {
    const Ref<Object> start = visitor->Find("spawnPt");
    // A visitor without a spawnPt is reported as well.
    if (start && IsHidden(pictures, start->WorldPosition())) continue;
    problems.Add(scene.name, "{0} appears in plain sight", visitor->Name());
  }
}

}  // namespace Builder
