#pragma once

#include "core/wallet/PriceButton.h"
#include "merge/UIComposeView.h"

namespace Nuvor::Game {

// The cells that aren't open yet. The next one can be bought.
class BoardLocks {
 public:
  void Init(UIComposeView& view);
  void Show();
  void HidePrice() { view->UnlockRoot->Owner().SetActive(false); }

 private:
  void Tap(size_t place);

  Engine::Ref<UIComposeView> view;
  PriceButton price;
};

}  // namespace Nuvor::Game
