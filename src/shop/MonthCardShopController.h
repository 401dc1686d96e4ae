#pragma once

#include "core/events/ShopEvents.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "shop/UIMonthCardShopView.h"

namespace Nuvor::Game {

// The month card: what it brings, its price, and the gift of the day. Opens by itself when one was bought.
class MonthCardShopController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void OnPurchase(ShopPurchaseResultEvent& event);
  void Init(UIMonthCardShopView& view);
  static void Show(UIMonthCardShopView& view);

  int64_t shownMinute = 0;
  Framework::Screen<UIMonthCardShopView> screen{eVIEW_ID::MONTHCARDSHOP_VIEW, SystemEntry::MonthCard,
                                                [this](UIMonthCardShopView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
