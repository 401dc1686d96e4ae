#pragma once

#include <array>

#include "core/wallet/PriceButton.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"

namespace Nuvor::Game {

namespace Tables {
struct tShopItem;
}

// What is sold beside the pets: a gift with one more of them, and when that was bought, a box of snacks,
// which tells what is in it before anybody pays.
class PetOffer {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;
  using Button = Ref<FirmWare::EventAdaptor>;

  struct Item {
    Ref<Engine::Image> icon;
    static Engine::NodeList<Item> Nodes() { return {{"icon", &Item::icon}}; }
  };
  struct Content {
    Ref<Engine::Image> icon;
    Ref<Engine::Label> num;
    static Engine::NodeList<Content> Nodes() { return {{"icon", &Content::icon}, {"num", &Content::num}}; }
  };

  Button BtnBanner, BtnShop;
  Ref<Engine::Label> PackName, price, formerPrice;
  Ref<Engine::Object> priceIcon, giftPicture, boxPicture, itemPattern;

  Ref<Engine::Object> ObjSnackInfo;
  std::array<Content, 3> snackList;
  Button ItemInfoPageBuyBtn, ItemInfoPageCloseBtn;
  Ref<Engine::Label> ItemInfoPageBuyBtnText;

  static Engine::NodeList<PetOffer> Nodes();

  // Once a screen.
  void Init();
  void Show();

 private:
  void ShowPrice(const Tables::tShopItem& offer);
  void OpenBox();

  Framework::RowList<Item> items;
  PriceButton boxPrice;
};

}  // namespace Nuvor::Game
