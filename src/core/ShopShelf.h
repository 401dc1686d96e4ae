#pragma once

#include "foundation/KnownIds.h"

namespace Nuvor::Game {

// A shelf of the shop to which buttons lead.
struct ShelfId : KnownId {
  static constexpr std::string_view table = "tShopFrame";
  explicit ShelfId(uint32_t id) : KnownId(table, id) {}
};

// Opens the shop there, whatever tab has the shelf.
void GoToShelf(uint32_t shelf);

}  // namespace Nuvor::Game
