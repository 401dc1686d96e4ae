#pragma once

#include <functional>

#include "foundation/loop/LocalCode.h"

namespace Nuvor::Game {

// Loads all data tables at once, when the game starts.
class TableMgr {
 public:
  // `onLoaded` learns whether the tables are there. Only then AllTableLoadFinishEvent follows.
  static void LoadScTable(std::function<void(Framework::LocalCode)> onLoaded);

  static bool IsLoaded();
};

}  // namespace Nuvor::Game
