/*
 * Works out what the player's property is worth and raises the net worth item to it, so that the
 * item keeps the highest worth seen.
 */
#include "core/wallet/NetWorth.h"

#include <algorithm>

#include "core/wallet/BagController.h"

namespace Nuvor::Game {

uint32_t NetWorth::Now() {
  const int64_t worth = OfHousesAndCars() + OfStores();
  const auto owned = static_cast<uint32_t>(std::clamp<int64_t>(worth, 0, UINT32_MAX));
  const uint32_t held = BagController::GetItemCount(BagController::id_SOURCE_NETWORTH);
  // Adds only the difference: worth 500 with 300 held adds 200, while worth 250 adds nothing and
  // answers 300.
  if (owned > held)
    BagController::AddItem(EAddWay::Building, BagController::id_SOURCE_NETWORTH, owned - held);
  return std::max(owned, held);
}

}  // namespace Nuvor::Game
