/*
 * Declares the view with its two buttons and a price, and the offer that opens it. The screen
 * member links them: it calls Init to connect the buttons of a view, while Come supplies the price
 * when it opens the screen.
 */
#pragma once

#include "core/events/ShopEvents.h"
#include "engine/text/Label.h"
#include "foundation/input/EventAdaptor.h"
#include "mainscreen/offers/Offer.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

class UIMonthCardView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> btn_Cancel, btn_Buy;
  Engine::Ref<Engine::Label> price;

  // The price hangs below the buy button, so renaming or moving that button in the hierarchy means
  // changing both paths.
  static Engine::NodeList<UIMonthCardView> Nodes() {
    return {{"panel/btn_Cancel", &UIMonthCardView::btn_Cancel},
            {"panel/btn_Buy", &UIMonthCardView::btn_Buy},
            {"panel/btn_Buy/price", &UIMonthCardView::price}};
  }
  std::vector<std::string> AtlasNames() const override { return {"ShopPackage"}; }
};

// Asks whether the month card shall go on, when it is nearly over.
class MonthCardReminder final : public Offer {
 public:
  void Register();
  bool IsOpen() const override { return screen.IsOpen(); }
  bool MayCome(Occasion occasion) const override;
  void Come(Occasion occasion) override;

 private:
  void Init(UIMonthCardView& view);
  void OnPurchase(ShopPurchaseResultEvent& event);
  Framework::Screen<UIMonthCardView> screen{
      eVIEW_ID::MONTHCARD_VIEW, {}, [this](UIMonthCardView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
