#include "building/SceneSwitch.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/CityEvents.h"
#include "core/events/HostEvents.h"
#include "engine/app/Driver.h"
#include "foundation/EventEmitter.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver, Framework::EventEmitter;

void GoTo(std::string_view arguments) {
  const uint32_t id = Driver::TakeNumber(arguments);
  const BuildingData* const building = The<CityMapModel>().GetBuildingData(id);
  if (!building) throw Engine::StepFailed("there is no building " + std::to_string(id));
  const auto system = building->IsA(PropertyType::House) ? SystemEntry::House : SystemEntry::Carshop;
  SceneSwitch::DisplaySceneSwitchClose([=, name = building->buildingConfig()->mode_name] {
    EventEmitter::Emit(
        Click2HouseEvent{.houseName = name, .buildingId = id, .system = static_cast<int32_t>(system)});
    EventEmitter::Emit(ReturnBtnEvent{.currSystem = system, .lastSystem = SystemEntry::CityMap});
  });
}

}  // namespace

class PropertySteps {
 public:
  static void Add() {
    Driver::Add({"goto", "BUILDING", "the player goes to a house or car shop, by its tProperty id", GoTo});
  }
};

template void Features::AddStepsOf<PropertySteps>();

}  // namespace Nuvor::Game
