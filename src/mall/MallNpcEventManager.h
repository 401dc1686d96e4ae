#pragma once

namespace Nuvor::Game {

// Visitors of the mall. Nobody comes yet.
class MallNpcEventManager {
 public:
  // The view goes to them.
  static void NotifyFocusPositiveNpc() {}
  static void NotifyFocusNegativeNpc() {}
};

}  // namespace Nuvor::Game
