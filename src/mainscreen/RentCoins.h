#pragma once

#include "core/events/WalletEvents.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// When the house pays, a coin hops out of each let room that the player sees.
class RentCoins : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView) { view = newView; }

 private:
  void OnEarned(DisplayEarnEvent&);

  Engine::Ref<UIHostView> view;
};

}  // namespace Nuvor::Game
