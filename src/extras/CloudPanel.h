#pragma once

#include "extras/UISettingView.h"

namespace Nuvor::Game {

// The save in the cloud: the player sends this one there, or goes back to that one.
class CloudPanel : public Engine::Referable {
 public:
  void Init(UISettingView& newView);
  void Hide();

 private:
  void Open();
  void Save();
  void ShowKnown();
  void Load();

  Engine::Ref<UISettingView> view;
};

}  // namespace Nuvor::Game
