#pragma once

namespace Nuvor::Game {

// The frog comes from time to time, asks for a kind of dish that no store cooks yet, and notes what the
// stores learn meanwhile. Visits and the time between them also pass while the game is closed, but it doesn't
// leave before it has thanked for what it has noted.
class FrogVisit {
 public:
  // The scene stands: perhaps it is here already.
  static void InitWa();
  // Every frame.
  static void LoopWaLogic();
  // It goes. What it has noted is forgotten.
  static void NotifyWaEventFinish();
};

}  // namespace Nuvor::Game
