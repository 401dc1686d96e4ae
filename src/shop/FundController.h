#pragma once

#include "core/events/ShopEvents.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "shop/UIFundView.h"

namespace Nuvor::Game {

// The growth fund: bought once, it pays diamonds at each step of the player's stars.
class FundController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void OnPurchase(ShopPurchaseResultEvent& event);
  void Init(UIFundView& view);
  static void Show(UIFundView& view);
  void ShowStep(const Tables::tFund& step, UIFundView::Step& row);
  void Claim(const Tables::tFund& step);

  Framework::Screen<UIFundView> screen{eVIEW_ID::FUND_VIEW, SystemEntry::Fund,
                                       [this](UIFundView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
