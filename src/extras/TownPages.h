#pragma once

#include "extras/UISettingView.h"

namespace Nuvor::Game {

// The town square and the town paper: two pages in the web, where the platform has them. Looking in for the
// first time earns diamonds.
class TownPages : public Engine::Referable {
 public:
  void Init(UISettingView& newView);
  void Show();

 private:
  Engine::Ref<UISettingView> view;
};

}  // namespace Nuvor::Game
