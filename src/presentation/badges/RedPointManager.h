#pragma once

namespace Nuvor::Framework {

class RedPointManager {
 public:
  // Makes all badges of the game. Once, when the tables are there.
  static void Initial();
};

}  // namespace Nuvor::Framework
