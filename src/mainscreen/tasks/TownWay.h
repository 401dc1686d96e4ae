#pragma once

#include <cstdint>

#include "mainscreen/tasks/Trip.h"

namespace Nuvor::Game {

namespace Tables {
struct tProperty;
}

// Leads the player to what the town has for sale.
class TownWay {
 public:
  static Trip To(uint32_t building);  // by its tProperty id
  // What the player may buy or improve now, the cheapest first.
  static Trip ToSale();

  static const Tables::tProperty* NextHouse();  // of the company; none behind the last one
  // Empty while the player lacks the stars for it, too.
  static Trip ToNextHouse();
};

}  // namespace Nuvor::Game
