#pragma once

#include "town/PropertyCars.h"

namespace Nuvor::Game {

// The garage of a house that is the player's: which car the boss drives, and which ones are sold.
class HouseGarage {
 public:
  HouseGarage();

  void Open(uint32_t house, const Engine::Object& scene);
  void Close() { cars.Clear(); }

 private:
  void ShowCards();
  void ShowUse(int place);
  void Drive(int place);
  void AskToSell(int place);
  void Sell(int place);

  uint32_t house = 0;  // tProperty id
  PropertyCars cars;
};

}  // namespace Nuvor::Game
