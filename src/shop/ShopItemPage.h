/*
 * Declares the page that describes a shop item and ties its members to scene nodes by path. The
 * nodes have to be bound before either Show method runs, since both write straight to them. One
 * form has a buy button with a price in diamonds, the other just informs, and both share Open.
 */
#pragma once

#include "core/RewardItem.h"
#include "core/tables/ShopTables.h"
#include "core/wallet/PriceButton.h"
#include "engine/scene/Nodes.h"
#include "engine/ui/Image.h"
#include "presentation/ui/RowList.h"

namespace Nuvor::Game {

// Tells more of something on a shelf.
class ShopItemPage {
 public:
  Engine::Ref<Engine::Object> root, window, pattern;
  Engine::Ref<Engine::Image> iconBg, icon;
  Engine::Ref<Engine::Label> title, num, desc, cost;
  Engine::Ref<FirmWare::EventAdaptor> BuyBtn, closeBtn;

  // Paths start at the page itself, which is the empty path. The close button sits on the node
  // info/bg. A node that is renamed or moved in the scene has to be changed here too.
  static Engine::NodeList<ShopItemPage> Nodes() {
    return {{"", &ShopItemPage::root},
            {"info", &ShopItemPage::window},
            {"info/title", &ShopItemPage::title},
            {"info/iconBg", &ShopItemPage::iconBg},
            {"info/iconBg/icon", &ShopItemPage::icon},
            {"info/num", &ShopItemPage::num},
            {"info/parts/Part", &ShopItemPage::pattern},
            {"info/desc", &ShopItemPage::desc},
            {"info/BuyBtn", &ShopItemPage::BuyBtn},
            {"info/BuyBtn/text", &ShopItemPage::cost},
            {"info/bg", &ShopItemPage::closeBtn}};
  }

  // Before it is bought for diamonds.
  void ShowItemDetail(const Tables::tShopFrame& shelf, const Tables::tShopItem& item);
  // Somebody who would work for the player, or live with them.
  void ShowStaffInfo(const Tables::tShopFrame& shelf, const Tables::tShopItem& item);

 private:
  // One row for one kind of goods; its paths start at the row, not at the page.
  struct Part {
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Label> num;
    static Engine::NodeList<Part> Nodes() { return {{"icon", &Part::icon}, {"num", &Part::num}}; }
  };

  // isForSale decides on the buy button and the window height. The price is set by ShowItemDetail
  // after this.
  void Open(const Tables::tShopFrame& shelf, const Tables::tShopItem& item, bool isForSale);
  void ShowParts(const std::vector<RewardItem>& goods);

  Framework::RowList<Part> parts;  // of what holds several things
  PriceButton price;
};

}  // namespace Nuvor::Game
