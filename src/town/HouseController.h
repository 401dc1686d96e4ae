#pragma once

#include "core/events/CityEvents.h"
#include "foundation/systems/Controller.h"
#include "presentation/bubbles/BubbleMsg.h"
#include "town/HouseContract.h"
#include "town/HouseGarage.h"
#include "town/PropertyVisit.h"

namespace Nuvor::Game {

// A house of the town, from within. Somebody sells it, or the player's cars stand in its garage.
class HouseController final : public Controller {
 public:
  // Makes known what the templates of houses and car shops name.
  static void RegisterClasses();
  // By tProperty id; null when no house is sold there.
  static const Tables::tHouse* HouseConfig(uint32_t targetId);

  void OnRegisterPersistentEvent() override;
  // With its tProperty id, when its scene stands.
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void ShowSeller();
  void Celebrate();
  void Congratulate();

  void OnSignal(HouseBoughtEvent&) { visit.Finish(); }
  void OnFloor(SwitchFloorEvent& event);

  const Tables::tHouse* house = nullptr;
  bool isForSale = false;
  PropertyVisit visit;
  HouseGarage garage;
  HouseContract contract{[this] { Celebrate(); }};
  Engine::Ref<Framework::BubbleMsg> bubble;  // of the seller
};

}  // namespace Nuvor::Game
