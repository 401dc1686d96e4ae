#pragma once

#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "core/events/WalletEvents.h"
#include "foundation/systems/Controller.h"
#include "mainscreen/PurseBar.h"
#include "presentation/ui/Screen.h"
#include "shop/ShopCarousel.h"
#include "shop/UIShopView.h"

namespace Nuvor::Game {

// The shop. Whatever is bought anywhere in the game is shown from here, and orders that are still open are
// looked for when the main screen comes.
class ShopController final : public Controller {
 public:
  static void RegisterClasses();

  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void OnJump(JumpToShopEvent& event);
  void OnCheckOrder(ShopCheckOrderEvent&);
  void OnPurchase(ShopPurchaseResultEvent& event);
  void OnMonthCard(MonthCardCloseEvent&) { Redraw(); }
  void OnItems(BagItemNumChangeEvent& event);
  void OnRent(RefreshCashEarn&);

  void Init(UIShopView& view);
  void InitShelves(UIShopView& view);
  const Tables::tShopTag* CurrentTab() const;
  void GoTo(int32_t tab, int32_t shelf);
  void ShowTab(UIShopView& view);
  static void ShowChoice(const UIShopView::Tab& each, bool isChosen, bool isNew);
  void Redraw();
  void EachSecond();
  void Explain(const Tables::tShopFrame& shelf, const Tables::tShopItem& item);

  Framework::Screen<UIShopView> screen{eVIEW_ID::SHOP_VIEW, SystemEntry::Shop,
                                       [this](UIShopView& view) { Init(view); }};
  int32_t tab = 0, shelf = 0;  // that is to come into view
  int32_t shownTab = -1;
  int64_t version = 0;  // of what the shelves show
  int64_t shownMinute = 0;
  Engine::Ref<ShopCarousel> carousel;
  OfferPlace place;
  ShopShelf::Calls calls;
  PurseBar purse;
};

}  // namespace Nuvor::Game
