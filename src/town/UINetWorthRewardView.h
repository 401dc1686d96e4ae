/*
 * Binds the number and the confirming button of the panel that shows a gain in net worth; filling
 * the one and answering the other is left to the code that opens it.
 */
#pragma once

#include "engine/text/Label.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// How much more the player is worth.
class UINetWorthRewardView final : public Framework::View {
 public:
  Engine::Ref<Engine::Label> tx_num;
  Engine::Ref<FirmWare::EventAdaptor> btn_conform;

  static Engine::NodeList<UINetWorthRewardView> Nodes() {
    return {{"HeadPanel/tx_num", &UINetWorthRewardView::tx_num},
            {"HeadPanel/btn_conform", &UINetWorthRewardView::btn_conform}};
  }
  std::vector<std::string> AtlasNames() const override { return {"BigMap", "CarLogo"}; }
};

}  // namespace Nuvor::Game
