#pragma once

#include <optional>

#include "mainscreen/PurseBar.h"
#include "mainscreen/RollingNumber.h"
#include "merge/UIComposeView.h"

namespace Nuvor::Game {

// Cash, diamonds and stamina, above the merge board.
class BoardPurse {
 public:
  void Init(UIComposeView& view);
  // As everything is now, without rolling.
  void Show();
  void ShowTimes();
  void OnItems(const BagItemNumChangeEvent& event);

 private:
  Engine::Ref<UIComposeView> view;
  PurseBar money;
  RollingNumber stamina;
  std::optional<Engine::Sequence> roll;
};

}  // namespace Nuvor::Game
