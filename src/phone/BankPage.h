#pragma once

#include <cstdint>

namespace Nuvor::Game {

// In the order of their tabs. SystemEntry::Bank opens with one of them.
enum class BankPage : int32_t { Account, Ranking, Worth };

}  // namespace Nuvor::Game
