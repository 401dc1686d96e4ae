/*
 * Names the parts of a screen with a buy button, a cancel button and several numbers, and ties
 * them to their paths in the node tree. The layout is fixed and has no list, so a single table
 * covers it all; the values come from other code.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

class UIMonthCardShopView final : public Framework::View {
 public:
  Engine::Ref<Engine::RawImage> ground;
  Engine::Ref<FirmWare::EventAdaptor> btn_Cancel, btn_Buy;
  Engine::Ref<Engine::Label> price, gift, txt_Day, daNumDay, daNumRightnow, daNumTotal;
  // Holds the gift label, so both come and go together, while price is its neighbour under btn_Buy
  // and has to be switched separately.
  Engine::Ref<Engine::Object> txt_get;
  Engine::Ref<Engine::Image> RedPoint;

  static Engine::NodeList<UIMonthCardShopView> Nodes() {
    return {{"Ground", &UIMonthCardShopView::ground},
            {"panel/btn_Cancel", &UIMonthCardShopView::btn_Cancel},
            {"panel/btn_Buy", &UIMonthCardShopView::btn_Buy},
            {"panel/btn_Buy/text", &UIMonthCardShopView::price},
            {"panel/btn_Buy/txt_get", &UIMonthCardShopView::txt_get},
            {"panel/btn_Buy/txt_get/num", &UIMonthCardShopView::gift},
            {"panel/btn_Buy/RedPoint", &UIMonthCardShopView::RedPoint},
            {"panel/tips4", &UIMonthCardShopView::txt_Day},
            {"panel/tips2/num", &UIMonthCardShopView::daNumDay},
            {"panel/tips/num", &UIMonthCardShopView::daNumRightnow},
            {"panel/tips3/num", &UIMonthCardShopView::daNumTotal}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "Gifts"}; }
};

}  // namespace Nuvor::Game
