#pragma once

#include "core/events/HostEvents.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// The way back from the town. While the player is there, the main screen shows little else.
class ReturnButton : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView) { view = newView; }

  // From the house to the town, behind clouds that part when it is there. With a tProperty id it shows that
  // building.
  static void LeaveFor(SystemEntry town, uint32_t building = 0);

 private:
  void ShowHome(bool isHome);
  void GoBack(SystemEntry from, SystemEntry to);

  void OnLeave(ReturnBtnEvent& event);
  void OnBack(BackHostEvent& event);

  Engine::Ref<UIHostView> view;
};

}  // namespace Nuvor::Game
