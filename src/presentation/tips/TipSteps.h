#pragma once

namespace Nuvor::Game {

// Lets test scripts raise messages and questions where no feature does.
void AddTipSteps();

}  // namespace Nuvor::Game
