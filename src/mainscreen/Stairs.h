#pragma once

#include "core/events/RoomEvents.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// The way from one house of the yard to the next.
class Stairs : public Engine::Referable {
 public:
  void Register();
  void Init(UIHostView& newView);
  void Show();

 private:
  void OnFloor(RefreshFloorEvent&) { Show(); }

  Engine::Ref<UIHostView> view;
};

}  // namespace Nuvor::Game
