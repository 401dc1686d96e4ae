#pragma once

#include <cstdint>
#include <string>

#include "core/tables/ShopTables.h"

namespace Nuvor::Desktop {

// What players can spend on things that cost real money elsewhere: some to begin with and more each day,
// saved up to the dearest price. In the currency of their language.
struct PocketMoney {
  std::string sign;   // of the currency: ¥ or $; empty: nothing was given yet
  int32_t cents = 0;  // of it
  int64_t day = 0;    // that was counted last

  // Of a product, for players who read the texts of today's language.
  static int32_t Cents(const Game::Tables::tShopPrice& price);
  static std::string Text(const Game::Tables::tShopPrice& price);

  // Adds what the days since the last call bring.
  void Update();
  std::string Left() const;
  static std::string EachDay();

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"sign", 1, &PocketMoney::sign},
                             Engine::Field{"cents", 2, &PocketMoney::cents},
                             Engine::Field{"day", 3, &PocketMoney::day});
  }
};

}  // namespace Nuvor::Desktop
