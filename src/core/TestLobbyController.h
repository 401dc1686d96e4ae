#pragma once

#include "foundation/systems/Controller.h"

namespace Nuvor::Game {

// The system of the lobby, which has no screen: it only opens and exits.
class TestLobbyController final : public Controller {};

}  // namespace Nuvor::Game
