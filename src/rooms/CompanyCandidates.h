#pragma once

#include <cstdint>
#include <vector>

#include "core/tables/CompanyTables.h"

namespace Nuvor::Game {

// The few companies that a tenant is chosen from. They stay the same, also from run to run, until the player
// asks for others, somebody is introduced or all of them have moved in.
class CompanyCandidates {
 public:
  static constexpr size_t count = 5;

  // Drawn by chance when there are none. Fewer than five when the building attracts fewer.
  static std::vector<const Tables::tCompany*> Get();
  // False: the next look draws new ones.
  static bool AreDrawn();

  // Once in a while others come for free. 0: now.
  static int64_t SecondsToFreeRefresh();
  // False, and nothing has changed, when it isn't time yet.
  static bool RefreshForFree();
  // The player has done something for it, or was introduced to a company: it is in the next list.
  static void Refresh();
};

}  // namespace Nuvor::Game
