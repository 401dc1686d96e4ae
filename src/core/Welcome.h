#pragma once

namespace Nuvor::Game {

// The first picture of the house: some people stroll about, and greet back.
class Welcome {
 public:
  static void RegisterClasses();
  static void Show();
};

}  // namespace Nuvor::Game
