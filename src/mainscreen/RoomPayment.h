#pragma once

#include "core/events/RoomEvents.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// Notes fly out of the purse into the room that was bought with them.
class RoomPayment : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView) { view = newView; }

 private:
  void OnBuild(BuildRoomStartEvent& event);
  // So many seconds after the first one left. The room may move on the screen meanwhile.
  void Show(const Engine::Object& room, float seconds) const;

  Engine::Ref<UIHostView> view;
};

}  // namespace Nuvor::Game
