/*
 * Moves objects along the points of a route. Enabled movers stand in one shared list, and StepAll
 * gives each moving one the distance for this turn. Advance adds it to what was covered and passes
 * as many points as that reaches.
 */
#include "engine/motion/Route.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/base/Clock.h"
#include "engine/base/Guard.h"

namespace Engine {
namespace {

std::vector<Ref<RouteMover>>& Active() {
  static auto& active = *new std::vector<Ref<RouteMover>>;
  return active;
}

}  // namespace

void RouteMover::OnEnabled() { Active().emplace_back(this); }
// Leaves a hole, because the list may be walked right now.
void RouteMover::OnDisabled() { std::ranges::replace(Active(), Ref<RouteMover>(this), Ref<RouteMover>()); }

// Needs a route and an index below its number of points. In reverse, index 0 of four points is
// points[3].
Vector3 RouteMover::Point(size_t index) const {
  const std::vector<Vector3>& points = route->points;
  return route->Owner().ToWorld(points[reverse ? points.size() - 1 - index : index]);
}

void RouteMover::StartMoving() {
  moving = route && !route->points.empty();
  passed = 0;
  covered = 0;
  if (moving) Owner().SetWorldPosition(Point(0));
}

void RouteMover::StepAll() {
  std::vector<Ref<RouteMover>>& active = Active();
  const size_t count = active.size();
  for (size_t i = 0; i < count; ++i) {
    const Ref<RouteMover> mover = active[i];
    if (!mover || !mover->moving) continue;
    Guarded([&] { mover->Advance(mover->speed * mover->pace * static_cast<float>(Clock::gameTime)); },
            [&] { return mover ? mover->Describe() : "route"; });
  }
  std::erase(active, nullptr);
}

void RouteMover::Advance(float way) {
  // The route may have been exchanged for a shorter one on the way.
  if (!route || passed >= route->points.size()) return StopMoving();
  covered += way;
  // What exceeds a stretch counts for the next: with stretches of 2 and 3, a covered way of 2.5
  // ends 0.5 into the second.
  while (passed + 1 < route->points.size()) {
    const Vector3 from = Point(passed), to = Point(passed + 1);
    const float length = glm::distance(from, to);
    if (covered < length) return Owner().SetWorldPosition(from + (to - from) * (covered / length));
    covered -= length;
    ++passed;
  }
  Owner().SetWorldPosition(Point(passed));
  // Cleared before the event, or it would undo a StartMoving by a handler.
  moving = false;
  onEnd.Raise();
}

}  // namespace Engine
