#pragma once

#include <vector>

#include "engine/app/Driver.h"

namespace Engine {

// What scripts can do with a game that runs: play it, look at it, let time pass.
std::vector<Driver::Step> PlaySteps();

}  // namespace Engine
