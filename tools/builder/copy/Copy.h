#pragma once

#include "builder/Build.h"

namespace Builder {

// Files that the game reads as authors write them: all below content/templates and content/scenes, to the
// same path in the package.
void PlanCopies(Plan& plan);

}  // namespace Builder
