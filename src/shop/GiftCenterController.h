#pragma once

#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "engine/motion/Tween.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "shop/BundleScreen.h"
#include "shop/PiggyBank.h"
#include "shop/UIGiftCenterView.h"

namespace Nuvor::Game {

// All packs on one page: first those that have something for the player, then those that can be bought.
class GiftCenterController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

  // tGiftBag rows as they lie there now.
  static std::vector<const Tables::tGiftBag*> BagsInOrder();

 private:
  void OnJump(JumpToGiftCenterEvent& event);
  void OnPurchase(ShopPurchaseResultEvent&) { Redraw(); }
  void OnMonthCard(MonthCardCloseEvent&) { Redraw(); }
  void OnFund(FundCloseEvent&) { Redraw(); }
  void OnPiggyBank(PiggyCloseEvent&) { Redraw(); }

  void Init(UIGiftCenterView& view);
  void Show(UIGiftCenterView& view);
  void ShowSwitch(UIGiftCenterView& view) const;
  void SlideSwitch(UIGiftCenterView& view);
  void Redraw();

  PiggyBank bank;
  BundleScreen bundles;
  OfferPlace place;
  std::vector<const Tables::tGiftBag*> bags;
  Engine::Tween sliding;   // of the switch for moving pictures
  int32_t jumpIndex = -1;  // to come into view; -1: none
  int64_t shownMinute = 0;
  Framework::Screen<UIGiftCenterView> screen{eVIEW_ID::GIFTCENTER_VIEW, SystemEntry::GiftCenter,
                                             [this](UIGiftCenterView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
