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

  // What would add to the net worth: the best that the player can buy, else the cheapest. Once the garages
  // are full, a car must be worth more than all of his. Null when the town has nothing like it left.
  static const Tables::tProperty* NextHouse();
  static const Tables::tCar* NextCar();
  static uint32_t ShopOf(const Tables::tCar& car);  // its tProperty id; 0: none

  // Once the garages are full, and the town has a better car: the cheapest one of the player. `house` is 0
  // when nothing need go.
  struct Parked {
    uint32_t house = 0;
    int32_t place = 0;
  };
  static Parked CarToSell();

  // From a parking place of a house; what it added to the net worth goes with it. Stars for whoever was
  // overtaken before don't.
  static void SellCar(uint32_t house, int32_t place);
};

}  // namespace Nuvor::Game
