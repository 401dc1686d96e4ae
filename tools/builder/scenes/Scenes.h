#pragma once

#include "builder/Build.h"

namespace Builder {

// The scenes of the office buildings, with the marks of their rooms and their walking routes, laid out from
// the plans in "buildings".
void PlanScenes(Plan& plan);

}  // namespace Builder
