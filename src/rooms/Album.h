#pragma once

#include <cstdint>
#include <vector>

#include "core/tables/CompanyTables.h"
#include "core/tables/MallTables.h"
#include "core/tables/ShopTables.h"

namespace Nuvor::Game {

// What the album lists, in the order in which it does.
class Album {
 public:
  enum class Order { Grade, KnownFirst };
  static std::vector<const Tables::tCompany*> Companies(Order order);
  // Who works here already comes first.
  static std::vector<const Tables::tShopEmployee*> Helpers();
  static std::vector<const Tables::tShopworker*> Cooks();

  // How many of them the player has.
  static int32_t Count(const std::vector<const Tables::tCompany*>& companies);
  static int32_t Count(const std::vector<const Tables::tShopEmployee*>& helpers);
  static int32_t Count(const std::vector<const Tables::tShopworker*>& cooks);
};

}  // namespace Nuvor::Game
