/*
 * Measures how much room an office building has, from the room lists in the tables, and converts a
 * rent from one building to another by their desks.
 */
#include "town/HouseSize.h"

#include <algorithm>
#include <utility>

#include "building/FloorModel.h"
#include "building/RoomCategory.h"
#include "core/tables/BuildingTables.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {

HouseSize HouseSize::Of(uint32_t building) {
  const auto* const row = Table<Tables::tRoomList>::FindItemByID(building);
  if (!row) return {};
  HouseSize size{.houses = row->floor_count, .rooms = static_cast<int32_t>(row->room_list.size())};
  for (const int32_t id : row->room_list) {
    const auto* const room = Table<Tables::tRoomType>::FindItemByID(static_cast<uint32_t>(id));
    if (!room || room->room_category != RoomCategory::Office) continue;
    ++size.offices;
    const auto isDesk = [](const std::vector<int32_t>& slot) {
      return !slot.empty() && std::cmp_equal(slot[0], FloorModel::_officeDeskId);
    };
    // The largest office sets the number for all, so offices * desks is an upper estimate when
    // they differ.
    size.desks = std::max(size.desks, static_cast<int32_t>(std::ranges::count_if(room->floor_list, isDesk)));
  }
  return size;
}

int64_t HouseSize::RentIn(const HouseSize& other, int64_t rent) const {
  // Multiplied before dividing, to keep the fraction: rent 1000 from 2 * 4 desks to 3 * 6 gives
  // 18000 / 8 = 2250. A building without desks divides by 1 instead of 0.
  int64_t sum = rent * other.offices * other.desks / std::max(offices * desks, 1);
  // Grows until three digits are left: 12350 gets unit 100, and half a unit added rounds it to
  // 12400.
  int64_t unit = 1;
  while (sum / unit >= 1000) unit *= 10;
  return (sum + unit / 2) / unit * unit;
}

}  // namespace Nuvor::Game
