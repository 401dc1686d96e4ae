/*
 * Computes the points of a house where people walk and strings them into routes. Rides and ways to
 * the yard pass from the landing through the cabin into the shaft; Join and Reversed then combine
 * finished routes.
 */
#include "builder/scenes/Ways.h"

#include <algorithm>

namespace Builder {
namespace {

constexpr double cabinHeight = 1.04, stairsHeight = 1.9, cabinDepth = 0.3, shaftDepth = 4.4;

}  // namespace

Place Ways::Door(const Room& room) const {
  const double x = room.side == Side::Left ? -0.66 : 0.66;
  return house.At(x, room.Floor() + aisle, aisle * depthOfHeight);
}

Place Ways::Landing(int storey) const {
  return house.At(0, storey * storeyHeight + aisle, aisle * depthOfHeight);
}

Place Ways::Cabin(int storey) const { return house.At(0, storey * storeyHeight + cabinHeight, cabinDepth); }

// Beside the cabin, so that riders touch no door of the storeys between. Stairs lead up behind the doors.
Place Ways::Shaft(int storey) const {
  const double height = house.hasStairs ? stairsHeight : cabinHeight;
  return house.At(0.30, storey * storeyHeight + height, shaftDepth);
}

Ways::Points Ways::Ride(int from, int to) const {
  // Without this, somebody who stays on the storey would walk into the cabin and back.
  if (from == to) return {Landing(from)};
  return {Landing(from), Cabin(from), Shaft(from), Shaft(to), Cabin(to), Landing(to)};
}

Ways::Points Ways::LandingToYard(int storey) const {
  return Join({{Landing(storey), Cabin(storey), Shaft(storey), Shaft(0), Yard()}});
}

Ways::Points Ways::PavementToLanding() const { return {Pavement(), Landing(0)}; }

Ways::Points Join(const std::vector<Ways::Points>& legs) {
  Ways::Points joined;
  for (const Ways::Points& leg : legs) joined.insert(joined.end(), leg.begin(), leg.end());
  // Compares neighbours only: A, B, B, C becomes A, B, C, while A, B, A stays. Legs must therefore
  // meet in exactly equal places.
  joined.erase(std::unique(joined.begin(), joined.end()), joined.end());
  return joined;
}

Ways::Points Reversed(Ways::Points points) {
  std::ranges::reverse(points);
  return points;
}

}  // namespace Builder
