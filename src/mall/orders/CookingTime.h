#pragma once

#include <cstdint>

#include "mall/orders/MallOrder.h"

namespace Nuvor::Game {

// How long a store cooks. The cook asks it, and so does the page that shows an order.
class CookingTime {
 public:
  // Seconds that all cooks of the store need for an order, as fast as they are now. Without any: one cook.
  static float OfOrder(const MallOrder& order);
  // Seconds of one of its dishes, at speed 1.
  static float OfDish(const MallOrder& order, uint32_t dish);
  // What stands in a cook's way may stop him for a while, though not with the order by which the player
  // learns.
  static float Speed(const MallOrder& order, uint32_t workerId);
};

}  // namespace Nuvor::Game
