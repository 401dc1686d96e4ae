/*
 * Finds the tab that holds a shelf and asks the shop, by an event, to open there.
 */
#include "core/ShopShelf.h"

#include <algorithm>

#include "core/events/HostEvents.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {

void GoToShelf(uint32_t shelf) {
  JumpToShopEvent jump;
  for (const Tables::tShopTag& tab : Table<Tables::tShopTag>::TableValues()) {
    const auto place = std::ranges::find(tab.ShopFrame, shelf);
    if (place != tab.ShopFrame.end()) {
      // The place within this tab's own list, not the shelf's id: shelf 7 in {5, 7} gives 1. The
      // first tab that has it wins.
      jump.frameIndex = static_cast<int32_t>(place - tab.ShopFrame.begin());
      break;
    }
    ++jump.tabIndex;
  }
  Framework::EventEmitter::Emit(std::move(jump));
}

}  // namespace Nuvor::Game
