#pragma once

#include <functional>

#include "merge/UIComposeView.h"

namespace Nuvor::Game {

// The buttons of the generators, below the board: ready ones breathe, the others say how long they rest.
class Suppliers {
 public:
  void Init(UIComposeView& view, std::function<void(uint32_t pointId)> tap);
  // As they are now. For every second, too.
  void Show();

 private:
  Engine::Ref<UIComposeView> view;
  std::vector<bool> isReady;
};

}  // namespace Nuvor::Game
