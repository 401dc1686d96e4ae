#pragma once

#include <deque>

#include "core/events/CityEvents.h"
#include "core/wallet/PriceButton.h"
#include "foundation/systems/Controller.h"
#include "town/PropertyCars.h"
#include "town/PropertyVisit.h"

namespace Nuvor::Game {

// A shop that sells cars. The chosen one comes forward; the bought one drives off, and the boss with it.
class CarShopController final : public Controller {
 public:
  CarShopController();

  void OnRegisterPersistentEvent() override;
  // With its tProperty id, when its scene stands.
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void ShowCards();
  void OnChosen(int before, int now);
  void Buy(int place);
  void Celebrate();
  void Congratulate();

  void OnSignal(CarBoughtEvent&) { visit.Finish(); }
  void OnUpdate(Framework::LoopAdaptor&);

  PropertyVisit visit;
  PropertyCars cars;
  std::deque<PriceButton> prices;
  const Tables::tCar* bought = nullptr;
};

}  // namespace Nuvor::Game
