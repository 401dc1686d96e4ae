#pragma once

#include "core/events/GuideEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "presentation/ui/Screen.h"
#include "shop/UIGroupPackageView.h"

namespace Nuvor::Game {

// Bundles, one a page: each thing in them can also be bought alone. What the player has all of is gone.
class BundleScreen : public Engine::Referable {
 public:
  void Register();

 private:
  void Open(OpenGroupPackEvent& event);
  void OnLesson(GuideGroupFinishEvent& event);
  void OnPurchase(ShopPurchaseResultEvent&) { Redraw(); }
  void OnMonthCard(MonthCardCloseEvent&) { Redraw(); }

  void Init(UIGroupPackageView& view);
  void Show(UIGroupPackageView& view);
  void ShowPage(UIGroupPackageView& view, int page);
  void ShowBundle(const Tables::tShopItem& bundle, UIGroupPackageView::Page& page);
  static void ShowTrial(UIGroupPackageView::Page& page, const PackCard* quietCard);
  void Turn(int way);
  void Redraw();

  std::vector<const Tables::tShopItem*> bundles;
  OfferPlace place;
  Framework::Screen<UIGroupPackageView> screen{
      eVIEW_ID::GROUPPACKAGE_VIEW, {}, [this](UIGroupPackageView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
