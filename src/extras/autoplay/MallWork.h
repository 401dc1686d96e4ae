#pragma once

namespace Nuvor::Game {

// What a player by script does for the stores, at the merge board and in the kitchen. Each answers whether
// there was anything to do.
class MallWork {
 public:
  static bool Build();
  static bool FetchMoney();
  static bool TakeOrders();
  static bool Improve();
  static bool Merge();
  static bool InventDish();
};

}  // namespace Nuvor::Game
