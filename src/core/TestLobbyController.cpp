/*
 * Instantiates the factory that makes the lobby's controller, which adds nothing of its own.
 */
#include "core/TestLobbyController.h"

#include "core/MakeFeature.h"

namespace Nuvor::Game {

template std::shared_ptr<Controller> Features::NewController<TestLobbyController>();

}  // namespace Nuvor::Game
