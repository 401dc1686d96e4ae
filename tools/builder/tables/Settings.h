#pragma once

#include "builder/Build.h"

namespace Builder {

// "Setting/{name}.json" from content/settings, after a look whether the game understands it.
void PlanSettings(Plan& plan);

}  // namespace Builder
