#pragma once

#include "core/events/WalletEvents.h"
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
  RollingNumber cash, diamonds, stamina;
  std::optional<Engine::Sequence> rolls;
};

}  // namespace Nuvor::Game
