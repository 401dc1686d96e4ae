#pragma once

namespace Nuvor::Game {

// Stories of employees. Nobody tells any yet.
class TreeHoldModel {
 public:
  static bool CheckEndInfo() { return false; }  // whether one has ended
};

}  // namespace Nuvor::Game
