/*
 * Binds the nodes of the stamina screen for StaminaController, which fills one StaminaItem for
 * each offer. The rows are copied from a pattern, set in OnInited before the controller resizes
 * the list. The view decides nothing itself.
 */
#pragma once

#include "core/wallet/PriceButton.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

class UIStaminaView final : public Framework::View {
 public:
  struct StaminaItem {
    Engine::Ref<Engine::Image> root, icon, iconBg;
    Engine::Ref<Engine::Label> num, price, adTimes;
    Engine::Ref<FirmWare::EventAdaptor> btnAd, btnBuy;
    // Has no path in Nodes: the controller sets it up from btnBuy and price, which must be bound
    // by then.
    PriceButton button;
    static Engine::NodeList<StaminaItem> Nodes() {
      return {{"", &StaminaItem::root},
              {"icon", &StaminaItem::icon},
              {"iconBg", &StaminaItem::iconBg},
              {"num", &StaminaItem::num},
              {"btnAd", &StaminaItem::btnAd},
              {"btnDiamond", &StaminaItem::btnBuy},
              {"btnDiamond/price", &StaminaItem::price},
              {"times", &StaminaItem::adTimes}};
    }
  };

  Engine::Ref<FirmWare::EventAdaptor> btn_Close;
  // vitTarget is only a place: the controller turns it into the screen point where given stamina
  // flies.
  Engine::Ref<Engine::Object> vitTarget, pattern;
  Framework::RowList<StaminaItem> go_StaminaRoot;

  static Engine::NodeList<UIStaminaView> Nodes() {
    return {{"RootPanel/btn_Close", &UIStaminaView::btn_Close},
            {"RootPanel/go_StaminaRoot/StaminaItem", &UIStaminaView::pattern},
            {"vitTarget", &UIStaminaView::vitTarget}};
  }
  Game::eUILayerType LayerType() const override { return eUILayerType::Tip; }
  Game::eCachePriority CachePriority() const override { return eCachePriority::NORMAL; }
  std::vector<std::string> AtlasNames() const override { return {"Compose", "Shop", "Store"}; }
  void OnInited() override { go_StaminaRoot.SetPattern(pattern); }
};

}  // namespace Nuvor::Game
