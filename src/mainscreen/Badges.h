#pragma once

#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// The red dots of the main screen. They light as soon as a feature tells that something waits.
class Badges {
 public:
  // For each screen that is made.
  static void Bind(const UIHostView& view);
};

}  // namespace Nuvor::Game
