#include "mall/MallData.h"

#include <algorithm>

#include "core/tables/Table.h"

namespace Nuvor::Game {

const Tables::tStoretype* StoreData::StoretypeConfig() const {
  return Table<Tables::tStoretype>::FindItemByID(Id);
}

const Tables::tStorelevel* StoreData::StorelevelConfig() const {
  const Tables::tStorelevel* reached = nullptr;
  for (const Tables::tStorelevel& row : Table<Tables::tStorelevel>::TableValues()) {
    if (row.storeID != Id || row.level > std::max<int64_t>(Lvl, 1)) continue;
    if (!reached || row.level > reached->level) reached = &row;
  }
  return reached;
}

const Tables::tMenu* MenuData::Config() const { return Table<Tables::tMenu>::FindItemByID(Id); }

}  // namespace Nuvor::Game
