#pragma once

#include "engine/scene/Object.h"

namespace Nuvor::Game {

// People who are glad about the company, and cheer before the house that the player sees.
class CheeringCrowd {
 public:
  // For some seconds, under confetti.
  static void Come();
  // Into the house, one after the other.
  static void GoIn(const Engine::Object& crowd);
};

}  // namespace Nuvor::Game
