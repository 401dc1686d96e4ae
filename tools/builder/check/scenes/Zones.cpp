/*
 * Looks for routes that would open a door or lift they merely pass. CheckZones picks the areas and
 * gives each of them to CheckWay with each route in turn. There the route is taken as straight
 * lines between its points, and Crosses tells whether one of them touches the zone.
 */
#include <algorithm>

#include "builder/check/scenes/SceneFacts.h"
#include "engine/physics/Area.h"

namespace Builder {
namespace {

using namespace Engine;

constexpr float footRadius = 0.04f;  // of the area at the feet of people

// Whether the line comes into the rectangle.
bool Crosses(Vector2 from, Vector2 to, const Rectangle& area) {
  float enter = 0, leave = 1;
  for (const int axis : {0, 1}) {
    const float way = to[axis] - from[axis];
    if (way == 0) {
      if (from[axis] < area.low[axis] || from[axis] > area.high[axis]) return false;
      continue;
    }
    // Shares of the line at which it meets the two edges: from -1 to 1 with an area from -0.5 to
    // 0.5 gives 0.25 and 0.75. The line comes in if the spans of both axes overlap within 0 to 1.
    const float first = (area.low[axis] - from[axis]) / way, second = (area.high[axis] - from[axis]) / way;
    enter = std::max(enter, std::min(first, second));
    leave = std::min(leave, std::max(first, second));
  }
  return enter <= leave;
}

// Doors open for whoever touches their zone: a way that has no point in it only passes by.
void CheckWay(const SceneFacts& scene, const std::vector<Vector3>& way, const std::string& key,
              const BoxArea& door, Problems& problems) {
  const Rectangle zone{Vector2(door.Low()), Vector2(door.High())};
  // Points are tested against the bare zone, lines against this wider one, since feet touch it
  // before their middle does.
  const Rectangle reach{zone.low - footRadius, zone.high + footRadius};
  if (std::ranges::any_of(way, [&](const Vector3& point) { return zone.Contains(Vector2(point)); })) return;
  for (size_t i = 1; i < way.size(); ++i) {
    if (!Crosses(Vector2(way[i - 1]), Vector2(way[i]), reach)) continue;
    return problems.Add(scene.name, "the way {0} opens {1} in passing", key,
                        door.Owner().Parent()->Path(&*scene.root));
  }
}

}  // namespace

void CheckZones(const SceneFacts& scene, Problems& problems) {
  for (const Ref<BoxArea>& area : scene.root->Find("StaticScene/Houses")->GetAllBelow<BoxArea>()) {
    const std::string& part = area->Owner().Parent()->Name();
    if (!area->zone || (part != "Door" && part != "Lift")) continue;
    for (const auto& node : scene.routes.listPathNode) {
      CheckWay(scene, node.pathInfo.path, node.desc, *area, problems);
    }
  }
}

}  // namespace Builder
