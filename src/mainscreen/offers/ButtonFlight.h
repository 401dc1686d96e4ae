#pragma once

#include "core/events/WalletEvents.h"
#include "mainscreen/UIHostView.h"
#include "presentation/ui/PackView.h"

namespace Nuvor::Game {

// Shows where a closed offer has gone: a copy of its button flies from the middle of the screen to the real
// one, and trembles there.
class ButtonFlight : public Engine::Referable {
 public:
  void Register();
  void Init(UIHostView& newView) { view = newView; }

 private:
  void OnClosed(DisplayButtonAnimEvent& event);
  void Land();

  Engine::Ref<UIHostView> view;
  Engine::Ref<Engine::Object> copy;
};

}  // namespace Nuvor::Game
