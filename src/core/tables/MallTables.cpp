/*
 * Finds a menu id's position, from 0, in a shop event's list.
 */
#include "core/tables/MallTables.h"

#include <algorithm>

namespace Nuvor::Game::Tables {

int tShopevent::GetIndexOfMenus(uint32_t menuId) const {
  const auto found = std::ranges::find(menu, menuId);
  // The first of duplicates counts.
  return found == menu.end() ? -1 : static_cast<int>(found - menu.begin());
}

}  // namespace Nuvor::Game::Tables
