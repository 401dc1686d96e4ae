/*
 * Names the parts of a screen that shows bundles as pages. Each Page puts two pack cards beside
 * one group with a buy button for all of it, and has its own table of paths. The outer table
 * covers what exists once: background, scrolling area, left and right buttons, quit button and an
 * info panel. The view holds references only; filling them and answering taps is left to other
 * code.
 */
#pragma once

#include <array>

#include "engine/ui/RawImage.h"
#include "presentation/ui/PackView.h"
#include "presentation/ui/ScrollRectEx.h"
#include "shop/PackCard.h"

namespace Nuvor::Game {

class UIGroupPackageView final : public Framework::PackView {
 public:
  // A bundle: what it holds, and all of it together.
  struct Page {
    Engine::Ref<Engine::Image> panel, item, secondItem;
    Engine::Ref<Engine::Object> more;
    // Both cards share the path ShopGroupItem{i}, where {i} stands for the place in the array; a
    // third card needs a larger array and a node to match.
    std::array<PackCard, 2> cards;
    Engine::Ref<FirmWare::EventAdaptor> BtnTrial, btnBuy;
    Engine::Ref<Engine::Label> TxtBuy, common, iconDesc, itemTips;
    static Engine::NodeList<Page> Nodes() {
      return {{"", &Page::panel},
              {"ShopGroupItem{i}", &Page::cards},
              {"BtnTrial", &Page::BtnTrial},
              {"Group/item", &Page::item},
              {"Group/More", &Page::more},
              {"Group/More/Icon", &Page::secondItem},
              {"Group/iconDesc", &Page::iconDesc},
              {"Group/itemTips", &Page::itemTips},
              {"Group/btnBuy", &Page::btnBuy},
              {"Group/btnBuy/Price/TxtBuy", &Page::TxtBuy},
              {"Group/btnBuy/Price/common", &Page::common}};
    }
  };

  Engine::Ref<Engine::RawImage> ground;
  Engine::Ref<Framework::ScrollRectEx> pages;
  // Parent of btn_adClose, so hiding it hides that button too.
  Engine::Ref<Engine::Object> adRoot;
  Engine::Ref<FirmWare::EventAdaptor> btn_quit, btn_left, btn_right, btn_adClose;

  static Engine::NodeList<UIGroupPackageView> Nodes() {
    return {{"Ground", &UIGroupPackageView::ground},
            {"background/ShopContent", &UIGroupPackageView::pages},
            {"background/btn_left", &UIGroupPackageView::btn_left},
            {"background/btn_right", &UIGroupPackageView::btn_right},
            {"background/btn_quit", &UIGroupPackageView::btn_quit},
            {"go_noAdInfo", &UIGroupPackageView::adRoot},
            {"go_noAdInfo/Content/noAdBtn", &UIGroupPackageView::btn_adClose}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "Gifts"}; }
};

}  // namespace Nuvor::Game
