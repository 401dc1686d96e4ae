/*
 * Registers the "goto" step, which reads a building id from its arguments, looks the building up
 * on the city map and hands it to PropertyVisit::GoTo.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "town/CityMapModel.h"
#include "town/PropertyVisit.h"

namespace Nuvor::Game {

using Engine::Driver;

static void GoTo(std::string_view arguments) {
  const uint32_t id = Driver::TakeNumber(arguments);
  const BuildingData* const building = The<CityMapModel>().GetBuildingData(id);
  // An unknown id ends the step as failed, before the pointer is used.
  if (!building) throw Engine::StepFailed("there is no building " + std::to_string(id));
  PropertyVisit::GoTo(*building);
}

class PropertySteps {
 public:
  static void Add() {
    Driver::Add({"goto", "BUILDING", "the player goes to a house or car shop, by its tProperty id", GoTo});
  }
};

template void Features::AddStepsOf<PropertySteps>();

}  // namespace Nuvor::Game
