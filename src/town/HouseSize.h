#pragma once

#include <cstdint>

namespace Nuvor::Game {

// How much room an office building of the town has for a company.
struct HouseSize {
  int32_t houses = 0, rooms = 0, offices = 0;
  int32_t desks = 0;  // in each office

  // By tRoomList id.
  static HouseSize Of(uint32_t building);
  // What a rent paid here will come to in another building once every desk there is taken: three digits, and
  // zeros.
  int64_t RentIn(const HouseSize& other, int64_t rent) const;
};

}  // namespace Nuvor::Game
