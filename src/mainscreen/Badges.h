#pragma once

#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// The red dots of the main screen: each is lit exactly while something waits behind its button. Much of that
// comes with time alone, so they are all worked out every second, and right after whatever may change them.
class Badges : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView);
  // Every frame.
  void Update(double seconds);

 private:
  void Refresh();

  Engine::Ref<UIHostView> view;
  bool isFirst = true;      // nobody has been told anything yet
  double untilRefresh = 0;  // seconds
};

}  // namespace Nuvor::Game
