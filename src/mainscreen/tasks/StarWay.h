#pragma once

#include <cstdint>

#include "mainscreen/tasks/Trip.h"

namespace Nuvor::Game {

// Leads the player to the next star.
class StarWay {
 public:
  // Goes on from one to the next until the player has so many.
  static Trip To(uint32_t stars);
};

}  // namespace Nuvor::Game
