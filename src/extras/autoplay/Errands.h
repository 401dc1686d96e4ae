#pragma once

namespace Nuvor::Game {

// What waits behind the buttons of the main screen for a player by script. Each answers whether there was
// anything to do.
class Errands {
 public:
  static bool TakeTaskRewards();
  static bool VisitBank();
  static bool ReadMessages();
  static bool TakeGifts();  // of the day: for activity, in the shop, at the wheel
  static bool MeetVisitors();
  static bool HireHelpers();  // for diamonds
};

}  // namespace Nuvor::Game
