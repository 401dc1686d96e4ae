#pragma once

#include <functional>

namespace Nuvor::Game {

// Takes the player to where something can be done. An empty one says that there is no such place now: whoever
// offers a button asks first, and offers none.
using Trip = std::function<void()>;

}  // namespace Nuvor::Game
