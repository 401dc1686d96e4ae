#pragma once

#include <array>

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "foundation/EventAdaptor.h"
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
  Engine::Ref<Engine::Label> LblTimeFree, PackName, price;
  Engine::Ref<Engine::Object> ObjTime, ObjEmpty, priceIcon;
  Engine::Ref<Engine::RawImage> MovingBg;
  Engine::Ref<Framework::ScrollRectEx> ObjScroll;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnFree, BtnShop, BtnBanner;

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
            {"Content/MidInfo/BtnShop", &UIPetsView::BtnShop},
            {"Content/MidInfo/BtnShop/txt", &UIPetsView::price},
            {"Content/MidInfo/BtnShop/icon", &UIPetsView::priceIcon},
            {"Content/PetInfo/Empty", &UIPetsView::ObjEmpty},
            {"Content/PetInfo/Scroll", &UIPetsView::ObjScroll},
            {"snack_info", &UIPetsView::ObjSnackInfo},
            {"snack_info/info/content/itemList/item{i}", &UIPetsView::snackList, 0},
            {"snack_info/info/content/income/BuyBtn", &UIPetsView::ItemInfoPageBuyBtn},
            {"snack_info/info/content/income/BuyBtn/text", &UIPetsView::ItemInfoPageBuyBtnText},
            {"snack_info/bg", &UIPetsView::ItemInfoPageCloseBtn}};
  }
  std::vector<std::string> AtlasNames() const override { return {"IconBig"}; }
};

}  // namespace Nuvor::Game
