#pragma once

#include "engine/base/Vector.h"

namespace Nuvor::Game {

// Points of the screen: where stars and boxes fly from, and where each arrives. 0, 0 is nowhere.
struct GainWay {
  Engine::Vector2 from{0, 0}, star{0, 0}, box{0, 0};
};

}  // namespace Nuvor::Game
