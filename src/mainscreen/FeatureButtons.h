#pragma once

#include "core/events/FloorEvents.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// The ways into the game's features. A button is there as soon as the game has the feature and the player has
// come far enough; the dock and the menu, as soon as they hold one.
class FeatureButtons : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView);
  void Show();

 private:
  void ResizeMenu(float height);

  // Whoever goes to a room has done with the menu.
  void OnCamera(MoveCameraEvent&) {
    if (view) ResizeMenu(0);
  }

  Engine::Ref<UIHostView> view;
  bool isMergeBoardThere = false;
};

}  // namespace Nuvor::Game
