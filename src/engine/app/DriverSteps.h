#pragma once

#include <vector>

#include "engine/app/Driver.h"
#include "engine/base/Vector.h"

namespace Engine {

// What scripts can do with a game that runs: play it, look at it, let time pass.
std::vector<Driver::Step> PlaySteps();

// As a player would, at a pixel of the screen.
void TapAt(Vector2 pixel);

// Of the screen, into build/pictures.
void TakePicture(std::string_view file);

}  // namespace Engine
