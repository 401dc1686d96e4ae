#pragma once

#include "core/events/HostEvents.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// One button for all packs on sale. They unfold below it, and fold away again when one was chosen: the house
// stays free.
class OfferShelf : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each main screen that is made.
  void Init(UIHostView& newHost);
  // Every second, and when the main screen shows: there may be others now.
  void Show();

 private:
  void Unfold(bool isWanted);
  void OnBundles(OpenGroupPackEvent&);

  Engine::Ref<UIHostView> host;
  bool isUnfolded = false;
};

}  // namespace Nuvor::Game
