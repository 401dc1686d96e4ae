#pragma once

#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// The first of the player's tasks, and how far it is. A tap leads to all of them.
class NextGoal : public Engine::Referable {
 public:
  // For each screen that is made.
  void Init(UIHostView& newView);
  // Once a second.
  void Show();

 private:
  Engine::Ref<UIHostView> view;
};

}  // namespace Nuvor::Game
