#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/Object.h"

namespace Engine {

// Waypoints, as children of the scene: they follow whatever the route hangs on.
class Route : public Component {
 public:
  std::vector<Vector3> points;  // in the object's own space

  static constexpr auto Fields() { return FieldList(Field{"points", 1, &Route::points}); }
};

// Takes its object along a route, in straight lines at an even speed. Places are computed from where the
// route lies at the moment, so a route or mover below a moving parent stays right.
class RouteMover : public Component {
 public:
  Ref<Route> route;
  float speed = 1;  // units a second
  float pace = 1;   // the part of it that it goes just now
  bool reverse = false;
  // Raised in the turn of motion at the end of the way. Handlers may clear it, set another route and start
  // again.
  Event<> onEnd;

  // Puts the object on the first point, which is the last one in reverse.
  void StartMoving();
  // Leaves the object where it is.
  void StopMoving() { moving = false; }
  bool IsMoving() const { return moving; }

  void OnEnabled() override;
  void OnDisabled() override;

  static constexpr auto Fields() {
    return FieldList(Field{"route", 1, &RouteMover::route}, Field{"speed", 2, &RouteMover::speed},
                     Field{"reverse", 3, &RouteMover::reverse});
  }

  // For the main loop.
  static void StepAll();

 private:
  Vector3 Point(size_t index) const;
  void Advance(float way);

  bool moving = false;
  size_t passed = 0;  // the point behind
  float covered = 0;  // way since then
};

}  // namespace Engine
