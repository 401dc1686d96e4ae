#pragma once

#include <cstdint>

#include "engine/base/Record.h"

namespace Nuvor::Game {

// The states that the game goes through.
enum class StateCode : int32_t { Initial, Login, Lobby, GameWorld };
constexpr auto NamesOf(StateCode) { return Engine::NamesInCode<StateCode>(); }

}  // namespace Nuvor::Game
