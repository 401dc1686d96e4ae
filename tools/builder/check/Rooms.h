#pragma once

#include <map>
#include <vector>

#include "core/tables/TableRoot.h"

namespace Builder {

// What the furniture and staff tables say of each category, and the rooms of each building in order.
class Rooms {
 public:
  using tRoomType = Nuvor::Game::Tables::tRoomType;
  using tRoomList = Nuvor::Game::Tables::tRoomList;

  explicit Rooms(const Nuvor::Game::Tables::tTableRoot& tables);

  // By category, the rows of level 1, 2, 3 ...
  std::map<int32_t, std::vector<const Nuvor::Game::Tables::tFurniture*>> furniture;
  std::map<int32_t, std::vector<const Nuvor::Game::Tables::tPropertyStaff*>> staff;

  // With their JSON columns read; rooms whose texts can't be read are left out.
  std::vector<const tRoomType*> In(const tRoomList& building) const;

 private:
  std::map<uint32_t, tRoomType> rooms;
};

// Room points of a piece or a person at a level; 0 below the first.
template <class Level>
int32_t PointsAt(const std::vector<const Level*>& levels, int32_t level) {
  return level < 1 || levels.empty() ? 0 : levels[std::min<size_t>(level, levels.size()) - 1]->progressValue;
}

}  // namespace Builder
