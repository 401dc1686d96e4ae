#pragma once

#include "builder/Build.h"

namespace Builder {

// Atlases and single pictures, one job for each list content/pictures/*.xml.
void PlanPictures(Plan& plan);

}  // namespace Builder
