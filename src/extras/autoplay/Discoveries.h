#pragma once

#include <set>
#include <string>

namespace Nuvor::Game {

// All that a player has met so far and would tell a friend about: companies, messages, stories, dishes,
// places and the like, by their table ids, as in "company-104002". Visitors are there while they stand in the
// house.
std::set<std::string> Discoveries();

}  // namespace Nuvor::Game
