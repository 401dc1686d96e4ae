#pragma once

#include <array>

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "foundation/EventAdaptor.h"
#include "presentation/RowList.h"
#include "presentation/ScrollRectEx.h"
#include "presentation/View.h"

namespace Nuvor::Game {

// All pets of the player.
class UIPetsView final : public Framework::View {
 public:
  struct Content {
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Label> num;
    static Engine::NodeList<Content> Nodes() { return {{"icon", &Content::icon}, {"num", &Content::num}}; }
  };

  std::array<Engine::Ref<Engine::Label>, 3> snacks;
  Engine::Ref<Engine::Label> LblTimeFree;
  Engine::Ref<Engine::Object> ObjTime, ObjEmpty;
  Engine::Ref<Engine::RawImage> MovingBg;
  Engine::Ref<Framework::ScrollRectEx> ObjScroll;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnFree, BtnShop, BtnBanner;

  // The present offer: a gift with a pet, or a box of snacks.
  struct Item {
    Engine::Ref<Engine::Image> icon;
    static Engine::NodeList<Item> Nodes() { return {{"icon", &Item::icon}}; }
  };
  Engine::Ref<Engine::Label> PackName, price, formerPrice;
  Engine::Ref<Engine::Object> priceIcon, giftPicture, boxPicture, itemPattern;
  Framework::RowList<Item> items;

  // What is in the box of snacks.
  Engine::Ref<Engine::Object> ObjSnackInfo;
  std::array<Content, 3> snackList;
  Engine::Ref<FirmWare::EventAdaptor> ItemInfoPageBuyBtn, ItemInfoPageCloseBtn;
  Engine::Ref<Engine::Label> ItemInfoPageBuyBtnText;

  static Engine::NodeList<UIPetsView> Nodes() {
    return {{"bg2", &UIPetsView::MovingBg},
            {"Content/BtnClose", &UIPetsView::BtnClose},
            {"Content/TopInfo/{i}/num", &UIPetsView::snacks},
            {"Content/MidInfo/BtnFree", &UIPetsView::BtnFree},
            {"Content/MidInfo/BtnFree/Time", &UIPetsView::ObjTime},
            {"Content/MidInfo/BtnFree/Time/LblTime", &UIPetsView::LblTimeFree},
            {"Content/MidInfo/temp_2", &UIPetsView::BtnBanner},
            {"Content/MidInfo/temp_2/content/common", &UIPetsView::PackName},
            {"Content/MidInfo/temp_2/reward/1015", &UIPetsView::giftPicture},
            {"Content/MidInfo/temp_2/reward/2501", &UIPetsView::boxPicture},
            {"Content/MidInfo/temp_2/reward/items/Item", &UIPetsView::itemPattern},
            {"Content/MidInfo/BtnShop", &UIPetsView::BtnShop},
            {"Content/MidInfo/BtnShop/Price/txt", &UIPetsView::price},
            {"Content/MidInfo/BtnShop/Price/common", &UIPetsView::formerPrice},
            {"Content/MidInfo/BtnShop/Price/icon", &UIPetsView::priceIcon},
            {"Content/PetInfo/Empty", &UIPetsView::ObjEmpty},
            {"Content/PetInfo/Scroll", &UIPetsView::ObjScroll},
            {"snack_info", &UIPetsView::ObjSnackInfo},
            {"snack_info/info/content/itemList/item{i}", &UIPetsView::snackList, 0},
            {"snack_info/info/content/income/BuyBtn", &UIPetsView::ItemInfoPageBuyBtn},
            {"snack_info/info/content/income/BuyBtn/text", &UIPetsView::ItemInfoPageBuyBtnText},
            {"snack_info/bg", &UIPetsView::ItemInfoPageCloseBtn}};
  }
  std::vector<std::string> AtlasNames() const override { return {"IconBig"}; }
  void OnInited() override { items.SetPattern(itemPattern); }
};

}  // namespace Nuvor::Game
