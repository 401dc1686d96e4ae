/*
 * Joins a button on the main screen, a screen of its own and an offer that comes by itself. The
 * button needs the host from the public Init before it can be shown, while the screen sets up its
 * view through the private one.
 */
#pragma once

#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "mainscreen/UIHostView.h"
#include "mainscreen/offers/Offer.h"
#include "mainscreen/offers/StepGifts.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Packs that are sold one after the other. After some days the ladder begins anew.
class CashLadder final : public Offer {
 public:
  // The bar shows level / 3: a third at level 1, and full from level 3 on.
  static constexpr int32_t stepsOfBar = 3;

  void Register();
  void Init(UIHostView& newHost);
  // The button on the main screen.
  void ShowButton();
  bool IsOpen() const override { return screen.IsOpen(); }
  bool MayCome(Occasion occasion) const override;
  void Come(Occasion occasion) override;

 private:
  struct Content {
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Label> num;
    static Engine::NodeList<Content> Nodes() { return {{"icon", &Content::icon}, {"num", &Content::num}}; }
  };

  void Init(UICashPackageView& view);
  void Open();
  void Fill(UICashPackageView& view);
  void ShowContents(const UICashPackageView& view, const Tables::tShopItem& pack);
  static void ShowTime(UICashPackageView& view);

  void OnOffer(OpenCashPackageEvent& event);
  void OnNewDay(RefreshCashPackEvent&);
  void OnPurchase(ShopPurchaseResultEvent& event);
  void Refresh();
  void CloseWhenDone();

  Engine::Ref<UIHostView> host;
  // Set by Fill and read by the buy button; 0 until a pack has first been shown.
  uint32_t pack = 0;  // on show
  StepGifts gifts;
  Framework::RowList<Content> contents;
  Framework::Screen<UICashPackageView> screen{
      eVIEW_ID::CASHPACKAGE_VIEW, {}, [this](UICashPackageView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
