#pragma once

#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "mainscreen/PurseBar.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// What the player has: stars, cash and the rent to come, diamonds, power; and what time it is in the game.
class TopBar : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView);
  // As everything is now, without rolling.
  void Show();
  // Every frame.
  void ShowTime();

 private:
  void ShowPower();

  void OnItems(BagItemNumChangeEvent& event);
  void OnRent(RefreshCashEarn&) { purse.ShowRent(); }
  void OnMoved(RefreshFloorEvent&);
  void OnPower(PowerChangeEvent&) { ShowPower(); }

  Engine::Ref<UIHostView> view;
  PurseBar purse;
  int64_t shownMinute = -1;
};

}  // namespace Nuvor::Game
