#pragma once

#include <optional>

#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {

// Which of a room's places the player had best furnish or improve, by their number in RoomUpgrade::PlacesOf.
class RoomAdvice {
 public:
  // What the tenant misses; none when it is content.
  static std::optional<size_t> Wished(RoomData& room);
  // The room with all that its tenant wants.
  static RoomData WithWishes(RoomData room);
  // Of what can be paid, first what a tenant waits for, then an empty place, then the cheapest level. Last of
  // all a desk that the tenant would want to be a better one. None when the room has everything.
  static std::optional<size_t> Next(RoomData& room);
  // All that the room has is of the same level, and the next one costs far more: money brings more elsewhere.
  static bool IsTimeToSave(RoomData& room);
  static int32_t EmptyPlaces(RoomData& room);

  // All that the room's next star costs, and where to begin. None when it can't be had yet.
  struct Star {
    int64_t price = 0;
    size_t begin = 0;
  };
  static std::optional<Star> NextStar(RoomData& room);
};

}  // namespace Nuvor::Game
