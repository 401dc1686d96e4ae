#pragma once

namespace Nuvor::Game {

// Lets test scripts do in the building what only some screens can do.
void AddBuildingSteps();

}  // namespace Nuvor::Game
