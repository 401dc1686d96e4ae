#pragma once

#include "core/events/CityEvents.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// The way through the floors of a house that the player visits in the town.
class HouseFloors : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView);

 private:
  void Go(int32_t floor);

  void OnEnter(EnterHouseEvent& event);
  void OnExit(ExitHouseEvent&);

  Engine::Ref<UIHostView> view;
  int32_t current = 1, floors = 1;
};

}  // namespace Nuvor::Game
