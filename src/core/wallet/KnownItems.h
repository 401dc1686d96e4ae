#pragma once

#include "foundation/KnownIds.h"

namespace Nuvor::Game {

// Things that can be owned and mean something to the code. Money and the like are in BagController.
struct KnownItems {
  static inline const ItemId adFreePass{6}, monthCard{7}, growthFund{8}, trialCard{9}, minutesOfOrders{3008},
      permanentOrders{3009};
};

}  // namespace Nuvor::Game
