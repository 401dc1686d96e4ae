/*
 * Checks that people need neither too little nor too much time for their ways. Lengths are added
 * up from the points of the routes and divided by the running speed from the settings. A commute
 * joins the way within the room to the way outside it, while a visit joins the ways of two rooms
 * to the one between them. A way that doesn't exist counts as 0, so the sums work without it.
 */
#include <algorithm>
#include <glm/geometric.hpp>

#include "builder/check/scenes/SceneFacts.h"

namespace Builder {
namespace {

using Nuvor::Game::EFloorPathType;
using Room = SceneFacts::Room;

// In seconds, for people who run.
constexpr float shortestCommute = 6, longestWay = 15;

float LengthOf(const std::vector<Engine::Vector3>& path) {
  float length = 0;
  for (size_t i = 1; i < path.size(); ++i) length += glm::distance(path[i - 1], path[i]);
  return length;
}

// The longest or shortest one of this name; 0 when there is none.
template <class Choose>
float LengthOf(const SceneFacts& scene, const std::string& key, Choose choose) {
  const EFloorPathType type = Nuvor::Game::FloorPathByName(key);
  std::vector<float> lengths;
  for (const auto& node : scene.routes.listPathNode) {
    if (node.floorPathType == type) lengths.push_back(LengthOf(node.pathInfo.path));
  }
  // The choice returns an iterator into lengths, so it is read here, while they still exist.
  return lengths.empty() ? 0 : *choose(lengths);
}
constexpr auto shortest = [](const auto& lengths) { return std::ranges::min_element(lengths); };
constexpr auto longest = [](const auto& lengths) { return std::ranges::max_element(lengths); };

}  // namespace

void CheckTimes(const SceneFacts& scene, Problems& problems) {
  const auto* speed = FindRow(scene.content, Nuvor::Game::Setting::RunningSpeed);
  // This also keeps the division below from a speed of 0.
  if (!speed || speed->intValue <= 0) return;  // reported with the settings
  const auto seconds = [&](float length) { return length / static_cast<float>(speed->intValue); };

  for (const Room& room : scene.rooms) {
    if (!HasDesks(room.Category())) continue;
    // With a yard the way outside ends at the Translate place, otherwise it goes through the gate
    // to the bus. At a speed of 4, 20 outside and 6 to 10 inside take 6.5 to 7.5 seconds, which is
    // within the limits.
    const float outside = scene.hasYard ? LengthOf(scene, room.Name() + "ToTranslate", longest)
                                        : LengthOf(scene, room.Name() + "ToGate", longest) +
                                              LengthOf(scene, "GateToBus", longest);
    const float quickest = seconds(outside + LengthOf(scene, room.Name(), shortest));
    const float slowest = seconds(outside + LengthOf(scene, room.Name(), longest));
    if (quickest < shortestCommute || slowest > longestWay) {
      problems.Add(scene.name, "people take {0:F1} to {1:F1} seconds to {2}: it must be {3} to {4}", quickest,
                   slowest, room.Name(), shortestCommute, longestWay);
    }
    for (const Room& other : scene.rooms) {
      const float between = LengthOf(scene, room.Name() + "To" + other.Name(), longest);
      if (!room.IsOffice() || between == 0) continue;
      // From the farthest seat to the door, across, and on to the farthest seat of the other room,
      // whose way is counted backwards.
      const float way =
          seconds(LengthOf(scene, room.Name(), longest) + between + LengthOf(scene, other.Name(), longest));
      if (way <= longestWay) continue;
      problems.Add(scene.name, "people take {0:F1} seconds from {1} to {2}: more than {3}", way, room.Name(),
                   other.Name(), longestWay);
    }
  }
}

}  // namespace Builder
