#pragma once

#include <cstdint>

#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "presentation/ui/Screen.h"
#include "shop/UIPiggyBankView.h"

namespace Nuvor::Game {

// It takes a bite at every upgrade. When it is full, its diamonds can be bought; then a larger one begins.
class PiggyBank : public Engine::Referable {
 public:
  static uint32_t Target();  // upgrades that fill the present one
  static bool IsFull();
  static uint32_t Pack();  // tShopItem of the present one
  static bool IsPack(uint32_t shopItem);

  void Register();

 private:
  void Init(UIPiggyBankView& view);
  void Open(OpenPiggyBankEvent&);
  static void Show(UIPiggyBankView& view);
  void OnPurchase(ShopPurchaseResultEvent& event);

  Framework::Screen<UIPiggyBankView> screen{
      eVIEW_ID::PIGGY_VIEW, {}, [this](UIPiggyBankView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
