#pragma once

#include "core/events/MallEvents.h"
#include "core/events/PeopleEvents.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// Lead the view to whoever waits somewhere: an employee with a story, a store with a new order, a
// place for one, the frog.
class FocusButtons : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView);

 private:
  void OnEmployee(HostBtnFocusEvent& event);
  void OnOrder(HostBtnOrderEvent& event);
  void OnStore(HostBtnStoreEvent& event);
  void OnFrog(RefreshHostBtnFrogEvent& event);

  Engine::Ref<UIHostView> view;
  int32_t employee = 0;  // by UID
  uint32_t store = 0, storeToBuild = 0;
  bool isFrogThere = false;  // perhaps sooner than the screen
};

}  // namespace Nuvor::Game
