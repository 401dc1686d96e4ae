#pragma once

#include "core/wallet/PriceButton.h"
#include "merge/UIComposeView.h"

namespace Nuvor::Game {

// What the player has touched last, described above the board.
class BoardDetails : public Engine::Referable {
 public:
  void Init(UIComposeView& view);

  void ShowNothing();
  void ShowItem(uint32_t ingredient);
  // While it rests, the wait can be bought off.
  void ShowSupplier(uint32_t pointId);
  // Every second.
  void ShowTime();

 private:
  void ShowText(uint32_t name, uint32_t text, const std::string& icon);
  void ShowChain() const;
  void OfferAdvert();
  void Sell();

  Engine::Ref<UIComposeView> view;
  uint32_t ingredient = 0, supplier = 0;  // ids; 0: none
  PriceButton price;                      // of the wait
};

}  // namespace Nuvor::Game
