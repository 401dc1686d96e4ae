/*
 * Ties the nodes of the ingredient shop's layout to typed members, which DevMenuShopController
 * fills. There is no logic here: Nodes pairs each path with a member, and the overrides state the
 * layer, the cache priority and the atlas.
 */
#pragma once

#include "engine/text/Label.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// The shop for what new dishes take.
class UIDevMenuShopView final : public Framework::View {
 public:
  // LblCash, LblIncome and LblDiamond go to the controller's PurseBar together with Max and the
  // two icons, so the controller never sets their text itself.
  Engine::Ref<Engine::Label> tx_newListTime, tx_refreshNum, LblDiamond, LblCash, LblIncome;
  Engine::Ref<Engine::Object> Max, cashIcon, diamondIcon, light;
  Engine::Ref<Framework::ScrollRectEx> go_comShopRoot;
  Engine::Ref<FirmWare::EventAdaptor> btn_Close, btn_refresh;

  static Engine::NodeList<UIDevMenuShopView> Nodes() {
    // The paths must match the layout's node names. The light sits inside the list's Viewport, and
    // the sweep over new goods takes its full size from that parent.
    return {{"RootPanel/timeRoot/tx_newListTime", &UIDevMenuShopView::tx_newListTime},
            {"RootPanel/go_comShopRoot", &UIDevMenuShopView::go_comShopRoot},
            {"RootPanel/go_comShopRoot/Viewport/light", &UIDevMenuShopView::light},
            {"RootPanel/btn_Close", &UIDevMenuShopView::btn_Close},
            {"RootPanel/btn_refresh", &UIDevMenuShopView::btn_refresh},
            {"RootPanel/btn_refresh/tx_refreshNum", &UIDevMenuShopView::tx_refreshNum},
            {"res/DiamondBg/Diamond/LblDiamond", &UIDevMenuShopView::LblDiamond},
            {"res/CashBg/Cash/LblCash", &UIDevMenuShopView::LblCash},
            {"res/CashBg/Cash/LblIncome", &UIDevMenuShopView::LblIncome},
            {"res/CashBg/Icon", &UIDevMenuShopView::cashIcon},
            {"res/DiamondBg/Icon", &UIDevMenuShopView::diamondIcon},
            {"res/CashBg/Cash/Max", &UIDevMenuShopView::Max}};
  }
  Game::eUILayerType LayerType() const override { return eUILayerType::Tip; }
  Game::eCachePriority CachePriority() const override { return eCachePriority::NORMAL; }
  std::vector<std::string> AtlasNames() const override { return {"Compose"}; }
};

}  // namespace Nuvor::Game
