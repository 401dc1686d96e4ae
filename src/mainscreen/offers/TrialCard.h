/*
 * Holds the trial card's view and the offer that drives it. The view names its nodes, and
 * TrialCard fills them according to State, which is worked out when needed and not stored.
 * `screen` calls the private Init for its view, while the public Init ties the card to a main
 * screen.
 */
#pragma once

#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "mainscreen/UIHostView.h"
#include "mainscreen/offers/Offer.h"
#include "presentation/ui/PackView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

class UITrialCardView final : public Framework::PackView {
 public:
  Engine::Ref<Engine::Label> tx_name, tx_btnTxt, tx_time;
  Engine::Ref<FirmWare::EventAdaptor> btn_get, btn_quit;
  Engine::Ref<Engine::Image> button;

  static Engine::NodeList<UITrialCardView> Nodes() {
    // The node btn_get is bound twice, below: once for its taps and once for its picture.
    return {{"background/tx_name", &UITrialCardView::tx_name},
            {"background/tx_time", &UITrialCardView::tx_time},
            {"background/btn_get", &UITrialCardView::btn_get},
            {"background/btn_get", &UITrialCardView::button},
            {"background/btn_get/tx_btnTxt", &UITrialCardView::tx_btnTxt},
            {"btn_quit", &UITrialCardView::btn_quit}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "ShopPackage", "Icon"}; }
};

// No adverts for a while: offered once to whoever has watched some. Says so when it is over.
class TrialCard final : public Offer {
 public:
  void Register();
  void Init(UIHostView& host);
  // Every second.
  void Watch();
  bool IsOpen() const override { return screen.IsOpen(); }
  bool MayCome(Occasion occasion) const override;
  void Come(Occasion occasion) override;

 private:
  // Free: the player holds the pass against adverts. Offered: no trial has begun. Running and
  // Over: one has begun, and is still valid or no longer.
  enum class State { Free, Offered, Running, Over };
  static State Present();
  static int64_t SecondsLeft();

  void Init(UITrialCardView& view);
  void Show();
  static void Fill(UITrialCardView& view);
  void OnAdvert(OpenTrialCardEvent&);
  void OnPurchase(ShopPurchaseResultEvent& event);

  bool wasRunning = false;  // in this run, and its end wasn't shown yet
  Framework::Screen<UITrialCardView> screen{
      eVIEW_ID::TRIALCARD_VIEW, {}, [this](UITrialCardView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
