#pragma once

#include <functional>

namespace Nuvor::Framework {

// Brings the game up to date before it starts. This package isn't updated, so all it does is to put up the
// loading screen.
class Patcher {
 public:
  // Calls back when the game can start.
  static void DoPatcher(std::function<void()> patchFinishCallBack);
};

}  // namespace Nuvor::Framework
