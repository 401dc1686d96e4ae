#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <utility>

#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {

// Which of a room's places the player had best furnish or improve, by their number in RoomUpgrade::PlacesOf.
// Whoever points at furniture asks here: nobody who follows loses rent.
class RoomAdvice {
 public:
  // The desks without which nobody can move in; then, of what can be paid, whatever pays back soonest. None
  // when nothing here is of use.
  static std::optional<size_t> Next(RoomData& room);
  static int32_t EmptyPlaces(RoomData& room);

  // The room with all that its tenant wants.
  static RoomData WithWishes(RoomData room);
  // The level that the tenant wants to see at a place; 0 when it is content with what is there.
  static int32_t WishedLevel(RoomData& room, size_t slot);

  // The cheapest purchases that lead somewhere. A new desk counts up to the level that the tenant wants, and
  // is among them only when all of that can be paid: until then the tenant pays less.
  struct Way {
    bool canWait = true;  // nobody moves in without it
    int64_t price = 0;    // of all
    size_t begin = 0;

    // Better than the other.
    bool operator<(const Way& other) const {
      return std::pair(canWait, price) < std::pair(other.canWait, other.price);
    }
  };
  // To the room's next star. None when it can't be had yet.
  static std::optional<Way> NextStar(RoomData& room);
  // To one more piece of this level or a higher one.
  static std::optional<Way> NextPiece(RoomData& room, uint32_t kind, int32_t level);
  // The room of the house where a way costs least; none when there is no way.
  static RoomData* CheapestRoom(const std::function<std::optional<Way>(RoomData&)>& find);
};

}  // namespace Nuvor::Game
