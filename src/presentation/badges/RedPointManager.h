#pragma once

namespace Nuvor::Framework {

// The badges of the game. Each is made once, when the tables are there.
class RedPointManager {
 public:
  // Those of the main screen.
  static void InitHostRedPoint();
  // Of the development of dishes.
  static void InitDevMenuRedPoint();
};

}  // namespace Nuvor::Framework
