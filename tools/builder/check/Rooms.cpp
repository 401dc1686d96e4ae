/*
 * Indexes the furniture and staff rows by furniture_id, lowest level first, and keeps a copy of
 * each room whose texts could be read. The two indexes point into the tables given to the
 * constructor, so those must outlive this object.
 */
#include "builder/check/Rooms.h"

#include <algorithm>

#include "engine/base/ReadError.h"

namespace Builder {

Rooms::Rooms(const Nuvor::Game::Tables::tTableRoot& tables) {
  for (const auto& row : tables.tFurniture.items) furniture[row.furniture_id].push_back(&row);
  for (const auto& row : tables.tPropertyStaff.items) staff[row.furniture_id].push_back(&row);
  const auto sort = [](auto& kinds) {
    for (auto& [kind, levels] : kinds) {
      std::ranges::stable_sort(levels, {}, [](const auto* row) { return row->level; });
    }
  };
  sort(furniture);
  sort(staff);

  for (tRoomType room : tables.tRoomType.items) {
    try {
      room.OnLoaded();
      rooms.emplace(room.id, std::move(room));
    } catch (const Engine::ReadError&) {
      // reported with the other JSON texts
    }
  }
}

std::vector<const Rooms::tRoomType*> Rooms::In(const tRoomList& building) const {
  std::vector<const tRoomType*> all;
  for (const int32_t id : building.room_list) {
    // An id without a kept room is skipped, so the result can be shorter than room_list.
    const auto found = rooms.find(static_cast<uint32_t>(id));
    if (found != rooms.end()) all.push_back(&found->second);
  }
  return all;
}

}  // namespace Builder
