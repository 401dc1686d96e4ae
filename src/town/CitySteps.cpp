/*
 * Gives the driver steps that put the town into a wanted state: regions open, projects built,
 * houses and cars bought or sold. Each step takes its numbers from the argument text in the order
 * of its usage string, then changes the models directly. A step that can't be done throws
 * StepFailed before it changes anything.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/GreatBuildingController.h"
#include "town/HouseController.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void OpenRegion(std::string_view arguments) {
  The<CityMapData>().SetAreaIndex(Driver::TakeNumber(arguments));
}

void BuyHouse(std::string_view arguments) {
  // Read once and kept, since taking a number moves on to the next argument.
  const uint32_t id = Driver::TakeNumber(arguments);
  const Tables::tHouse* const house = HouseController::HouseConfig(id);
  if (!house) throw Engine::StepFailed("there is no house " + std::to_string(id));
  The<CityMapModel>().SetBuildingState(id, 1);
  The<PropertyModel>().AddBought(id);
  The<PropertyModel>().AddGarage(*house);
}

void Build(std::string_view arguments) {
  const uint32_t project = Driver::TakeNumber(arguments);
  The<CityMapModel>().SetBuildingState(project, 1);
  The<CityMapModel>().SetBuildingLv(project, static_cast<int32_t>(Driver::TakeNumber(arguments)));
  // Comes after the level is set: the timer doesn't start unless some project with a level above 0
  // earns cash.
  GreatBuildingController::CashEarnTimer();
}

void BuyCar(std::string_view arguments) {
  if (!The<PropertyModel>().GarageAvailable()) throw Engine::StepFailed("all garages are full");
  The<PropertyModel>().BuyCar(Driver::TakeNumber(arguments));
}

void SellCar(std::string_view arguments) {
  // Taken in a statement of its own, because C++ leaves open which argument of a call is evaluated
  // first; house and place could be swapped.
  const uint32_t house = Driver::TakeNumber(arguments);
  The<PropertyModel>().SellCar(house, static_cast<int32_t>(Driver::TakeNumber(arguments)));
}

}  // namespace

class CitySteps {
 public:
  static void Add() {
    Driver::Add({"region", "PLACE", "the regions of the town up to this one are open, from 0", OpenRegion});
    Driver::Add({"project", "BUILDING LEVEL", "a great project stands, by its tProperty id", Build});
    Driver::Add({"house", "BUILDING", "the player has a house, by its tProperty id", BuyHouse});
    Driver::Add({"garage", "CAR", "and a car in its garage, by its tCar id", BuyCar});
    Driver::Add({"sellcar", "BUILDING PLACE", "a parking place of the house is free again", SellCar});
  }
};

template void Features::AddStepsOf<CitySteps>();

}  // namespace Nuvor::Game
