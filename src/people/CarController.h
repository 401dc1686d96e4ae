#pragma once

namespace Nuvor::Game {

// The boss's car before the house. It has none yet.
class CarController {
 public:
  static void NotifyNewCarComeToGate() {}
};

}  // namespace Nuvor::Game
