/*
 * Writes the walking routes around the mall as "Route" nodes below the given parent, with the
 * points of a route in one attribute. Add composes them from places measured from the start of the
 * mall, which At moves into the world, and goes through the stores one by one. Climb puts the
 * stairs in between for stores on the terrace. The way to the office comes from the first house,
 * so the building needs at least one.
 */
#include "builder/scenes/Mall.h"

#include <string>

#include "builder/scenes/Nodes.h"
#include "builder/scenes/Ways.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/TextFormat.h"

namespace Builder {
namespace {

using Engine::Format;
using Points = Ways::Points;

constexpr double terrace = 4.36;  // where its stores stand
constexpr double nearLane = -2.26, pavement = -0.62;
constexpr double farEast = 17, farWest = -15;  // out of sight
constexpr double stairs = 5;

// Measures from the beginning of the mall, as in the template.
struct Store {
  double x, y;               // the middle of its front
  double head, queue;        // where couriers are served, and where they join the others
  double trouble, troubleY;  // before the counter
  double petFrom, petTo;
  bool IsUpstairs() const { return y > 1; }
};
// The order gives the numbers in the route names: the first line is Store1, on the pavement, the
// other two lie on the terrace.
constexpr Store stores[] = {{2.10, -0.06, 2.3, 4.6, 4.9, -0.55, 1.0, 3.6},
                            {2.38, terrace, 2.6, 4.9, 0.6, 4.04, 0.6, 3.8},
                            {7.76, terrace, 8.0, 7.4, 6.5, 4.04, 6.3, 9.6}};

class Routes {
 public:
  Routes(pugi::xml_node parent, const Building& building)
      : parent(parent), start(building.MallStart()), ways(building.houses[0]) {}

  void Add() {
    const Place street = At(farEast, nearLane), carPark = At(7.6, -0.30);
    // Leads from the mall into the cabin of the first house; DoorToParkinglot takes it reversed.
    const Points toOffice{At(-1, pavement), ways.Pavement(), ways.PavementToLanding()[1], ways.Cabin(0)};
    AddRoute("InitToParkinglot", {street, At(9.4, nearLane), carPark});
    AddRoute("DoorToParkinglot", Join({Reversed(toOffice), {carPark}}));
    // The last place bypasses At: farWest counts from the world's origin, not from the mall, so
    // its depth is worked out by hand.
    AddRoute("ParkinglotToLeave", {carPark, At(5, nearLane), {farWest, nearLane, nearLane * depthOfHeight}});
    AddThereAndBack("PNpc_InitToPoint", "PNpc_ToLeave", {At(farEast, -0.55), At(6.2, -0.55)});
    AddRoute("GuardPath", {At(farEast, -0.55), At(6.2, -0.55)});
    AddRoute("WaPath", {At(farEast, -0.60), At(7.3, -0.60)});
    int number = 0;
    for (const Store& store : stores) {
      ++number;
      const double front = store.IsUpstairs() ? 4.04 : -0.40;
      const Place head = At(store.head, front), aside = At(store.head - 0.5, front - 0.12);
      AddRoute(Format("ParkinglotToStore{0}", number), Climb(store, carPark, At(store.queue, front)));
      // For store 2 this gives head (2.6, 4.04), aside (2.1, 3.92), down the stairs at 5, then the
      // car park.
      AddRoute(Format("Store{0}ToParkinglot", number),
               Join({{head}, Reversed(Climb(store, carPark, aside))}));
      AddRoute(Format("Store{0}ToDoor", number),
               Join({{head}, Reversed(Climb(store, At(1, pavement), aside)), toOffice}));
      AddThereAndBack(Format("NeNpc_InitToPoint{0}", number), Format("NeNpc_Point{0}ToLeave", number),
                      Climb(store, At(farEast, -0.55), At(store.trouble, store.troubleY)));
      AddRoute(Format("StoreWorkToStore{0}", number),
               Climb(store, At(farEast, -0.50), At(store.x + 1.2, store.y)));
      // Three pets share a store, on beats that get shorter: in store 1 from 1.0 to 3.6, 1.3 to
      // 3.4 and 1.6 to 3.2.
      for (int pet = 0; pet < 3; ++pet) {
        const double aside = store.IsUpstairs() ? 4.04 - 0.05 * pet : -0.60 - 0.10 * pet;
        AddRoute(Format("Store{0}PetPos{1}", number, pet + 1),
                 {At(store.petFrom + 0.3 * pet, aside), At(store.petTo - 0.2 * pet, aside)});
      }
    }
  }

 private:
  // The stairs begin on the pavement, and the terrace lies farther back.
  Place At(double x, double y) const { return {start + x, y, (y > 1 ? y - terrace : y) * depthOfHeight}; }

  // By the stairs, where the store lies on the terrace.
  Points Climb(const Store& store, Place from, Place to) const {
    if (!store.IsUpstairs()) return {from, to};
    // Both ends of the stairs have nearly the same depth, -0.030 and -0.032, since At counts the
    // depth upstairs from the terrace.
    return {from, At(stairs, -0.30), At(stairs, 4.04), to};
  }

  void AddRoute(const std::string& name, const Points& points) {
    std::string text;
    for (const Place& point : points) {
      text += (text.empty() ? "" : "; ") + Engine::WriteAttribute(Rounded(point));
    }
    AddNode(parent, "Route", name).append_attribute("points") = text.c_str();
  }
  void AddThereAndBack(const std::string& there, const std::string& back, const Points& points) {
    AddRoute(there, points);
    AddRoute(back, Reversed(points));
  }

  pugi::xml_node parent;
  const double start;
  const Ways ways;
};

}  // namespace

void AddMallRoutes(pugi::xml_node parent, const Building& building) { Routes(parent, building).Add(); }

}  // namespace Builder
