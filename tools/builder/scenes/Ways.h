#pragma once

#include <vector>

#include "builder/scenes/Building.h"

namespace Builder {

// The points of a house through which people walk. All routes are put together from these, so that one begins
// exactly where the one before it ends.
class Ways {
 public:
  using Points = std::vector<Place>;

  explicit Ways(const House& house) : house(house) {}

  Place Door(const Room& room) const;
  Place Gate() const { return house.At(0, 0.40, 0.040); }
  Place Pavement() const { return house.At(0, -0.45, -0.045); }  // before the gate
  // Through the yard people get to the other houses, unseen.
  Place Yard() const { return house.At(0.30, 1.04, 13); }
  Place Cabin(int storey) const;

  // From the landing of one storey to that of another. The lift takes them into the depth behind the house:
  // how deep decides how long it takes.
  Points Ride(int from, int to) const;
  Points LandingToYard(int storey) const;
  Points PavementToLanding() const;

 private:
  Place Landing(int storey) const;
  Place Shaft(int storey) const;

  House house;
};

// One after the other; places that follow themselves stand once.
Ways::Points Join(const std::vector<Ways::Points>& legs);
Ways::Points Reversed(Ways::Points points);

}  // namespace Builder
