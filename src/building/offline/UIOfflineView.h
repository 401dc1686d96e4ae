/*
 * Binds the widgets of the offline income view to their places in its node tree, so that whoever
 * opens the view can fill the labels and the slider and listen to the buttons.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Offers what the house has earned while the player was away.
class UIOfflineView final : public Framework::View {
 public:
  Engine::Ref<Engine::Label> rewardNum, offLineTxt, offLineLimit;
  Engine::Ref<Engine::Slider> offLineSld;
  Engine::Ref<FirmWare::EventAdaptor> btnGetReward, btnGetReward3, btnShare, btnQuit, btnBanner;

  // Each path must be spelled as the node tree has it, "TribleBtn" included. The slider's text
  // lies below the slider's own node, so moving "prog" moves both paths.
  static Engine::NodeList<UIOfflineView> Nodes() {
    return {{"RootPanel/MidPanel/reward/num", &UIOfflineView::rewardNum},
            {"RootPanel/MidPanel/prog", &UIOfflineView::offLineSld},
            {"RootPanel/MidPanel/prog/text", &UIOfflineView::offLineTxt},
            {"RootPanel/MidPanel/text1", &UIOfflineView::offLineLimit},
            {"RootPanel/SelectPanel/ClaimBtn", &UIOfflineView::btnGetReward},
            {"RootPanel/SelectPanel/TribleBtn", &UIOfflineView::btnGetReward3},
            {"RootPanel/SelectPanel/ShareBtn", &UIOfflineView::btnShare},
            {"RootPanel/quitBtn", &UIOfflineView::btnQuit},
            {"RootPanel/banner_offline", &UIOfflineView::btnBanner}};
  }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
