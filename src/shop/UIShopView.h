/*
 * Names the parts of the shop's main screen: money counters, a purse, four tabs, the scrolling
 * area and an item page. Tab has its own table of paths, while page and pocket are tied in as a
 * whole at one path each. The view only holds references; switching tabs and filling the scrolling
 * area is left to other code.
 */
#pragma once

#include <array>

#include "engine/ui/RawImage.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"
#include "shop/PocketPurse.h"
#include "shop/ShopItemPage.h"
#include "shop/ShopShelf.h"

namespace Nuvor::Game {

class UIShopView final : public Framework::View {
 public:
  struct Tab {
    Engine::Ref<FirmWare::EventAdaptor> button;
    Engine::Ref<Engine::Object> select;
    Engine::Ref<Engine::Label> name;
    Engine::Ref<Engine::Image> RedPoint;
    static Engine::NodeList<Tab> Nodes() {
      // The empty path is the tab's own node, which is itself the button.
      return {
          {"", &Tab::button}, {"select", &Tab::select}, {"name", &Tab::name}, {"RedPoint", &Tab::RedPoint}};
    }
  };

  Engine::Ref<Engine::RawImage> ground;
  Engine::Ref<Engine::Label> diamonds, cash, income;
  Engine::Ref<Engine::Object> Max, cashIcon, diamondIcon, noAd_info;
  Engine::Ref<FirmWare::EventAdaptor> QuitBtn, noAdBtn;
  // The size has to agree with the nodes under IndexPanel, as one path with {i} serves all four
  // tabs.
  std::array<Tab, 4> TabList;
  Engine::Ref<Framework::ScrollRectEx> ShopContent;
  ShopItemPage page;
  PocketPurse pocket;

  static Engine::NodeList<UIShopView> Nodes() {
    return {{"Ground", &UIShopView::ground},
            {"RootPanel/res/d/num", &UIShopView::diamonds},
            {"RootPanel/res/c/num", &UIShopView::cash},
            {"RootPanel/res/c/LblIncome", &UIShopView::income},
            {"RootPanel/res/c/Icon", &UIShopView::cashIcon},
            {"RootPanel/res/d/Icon", &UIShopView::diamondIcon},
            {"RootPanel/res/c/Max", &UIShopView::Max},
            {"RootPanel/res/m", &UIShopView::pocket},
            {"RootPanel/res/QuitBtn", &UIShopView::QuitBtn},
            {"RootPanel/IndexPanel/{i}", &UIShopView::TabList, 0},
            {"RootPanel/ShopContent", &UIShopView::ShopContent},
            {"frame1_info", &UIShopView::page},
            {"noAd_info", &UIShopView::noAd_info},
            {"noAd_info/Content/noAdBtn", &UIShopView::noAdBtn}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "Gifts", "IconBig"}; }
};

}  // namespace Nuvor::Game
