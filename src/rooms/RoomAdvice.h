#pragma once

#include <optional>

#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {

// Which of a room's places the player had best furnish or improve, by their number in RoomUpgrade::PlacesOf.
class RoomAdvice {
 public:
  // What the tenant misses; none when it is content.
  static std::optional<size_t> Wished(RoomData& room);
  // Of what can be paid, first what a tenant waits for, then an empty place, then the cheapest level. None
  // when the room has everything.
  static std::optional<size_t> Next(RoomData& room);
  static int32_t EmptyPlaces(RoomData& room);
};

}  // namespace Nuvor::Game
