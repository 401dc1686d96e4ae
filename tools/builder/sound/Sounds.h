#pragma once

#include "builder/Build.h"

namespace Builder {

// Makes the music and the short sounds out of the texts in content/sounds: "Sound/{name}.ogg".
void PlanSounds(Plan& plan);

}  // namespace Builder
