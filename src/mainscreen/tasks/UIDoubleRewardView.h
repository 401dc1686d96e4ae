/*
 * Maps paths in a reward panel's node tree to typed members: objects to show or hide, labels for
 * two amounts, and buttons. No click is answered and no amount is set here, so the view keeps no
 * state beyond these references.
 */
#pragma once

#include "engine/text/Label.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Offers a reward once, or twice for an advert.
class UIDoubleRewardView final : public Framework::View {
 public:
  Engine::Ref<Engine::Object> benefit, go_Crash, go_Diamond;
  Engine::Ref<Engine::Label> tx_crash, tx_diamond;
  Engine::Ref<FirmWare::EventAdaptor> btn_Double, btn_Share, btn_Claim, btn_banner, btn_quit;

  static Engine::NodeList<UIDoubleRewardView> Nodes() {
    // Each path must match the panel's layout, and each member's type must fit what sits on that
    // node. Both amounts hang below benefit, each label inside its own go_ object, while
    // btn_banner and btn_quit sit outside SelectPanel.
    return {{"RootPanel/SelectPanel/benefit", &UIDoubleRewardView::benefit},
            {"RootPanel/SelectPanel/benefit/go_Crash", &UIDoubleRewardView::go_Crash},
            {"RootPanel/SelectPanel/benefit/go_Crash/tx_crash", &UIDoubleRewardView::tx_crash},
            {"RootPanel/SelectPanel/benefit/go_Diamond", &UIDoubleRewardView::go_Diamond},
            {"RootPanel/SelectPanel/benefit/go_Diamond/tx_diamond", &UIDoubleRewardView::tx_diamond},
            {"RootPanel/SelectPanel/btn_Double", &UIDoubleRewardView::btn_Double},
            {"RootPanel/SelectPanel/btn_Share", &UIDoubleRewardView::btn_Share},
            {"RootPanel/SelectPanel/btn_Claim", &UIDoubleRewardView::btn_Claim},
            {"RootPanel/btn_banner", &UIDoubleRewardView::btn_banner},
            {"RootPanel/btn_quit", &UIDoubleRewardView::btn_quit}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Reward"}; }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
