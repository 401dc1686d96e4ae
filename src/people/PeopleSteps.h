#pragma once

namespace Nuvor::Game {

// Lets test scripts see what people do.
void AddPeopleSteps();

}  // namespace Nuvor::Game
