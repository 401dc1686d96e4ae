#pragma once

#include <cstdint>

namespace Nuvor::Game {

namespace Tables {
struct tCar;
struct tHouse;
struct tProperty;
}  // namespace Tables

// Houses and cars for cash. Each purchase takes the money and gives all that comes with it, or answers false
// and changes nothing.
class PropertyTrade {
 public:
  static bool BuyHouse(const Tables::tHouse& house);

  // The shops must have one, and a garage room for it.
  static bool BuyCar(const Tables::tCar& car);
  static uint32_t SalePrice(const Tables::tCar& car);

  // What would add to the net worth next: the first house that isn't the player's, and a car that is worth
  // more than all of his. Null when the town has nothing like it left.
  static const Tables::tProperty* NextHouse();
  static const Tables::tCar* NextCar();

  // From a parking place of a house; what it added to the net worth goes with it.
  static void SellCar(uint32_t house, int32_t place);
};

}  // namespace Nuvor::Game
