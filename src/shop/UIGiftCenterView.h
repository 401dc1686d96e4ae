/*
 * Names the parts of a screen around one scrolling area, with a purse, an info panel and a button
 * that has a block on a track, and ties them to their paths in the node tree. The parts are
 * public, since the view only holds them and leaves filling them to other code.
 */
#pragma once

#include "engine/ui/RawImage.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"
#include "shop/PackCard.h"
#include "shop/PocketPurse.h"

namespace Nuvor::Game {

class UIGiftCenterView final : public Framework::View {
 public:
  Engine::Ref<Engine::RawImage> ground;
  Engine::Ref<Framework::ScrollRectEx> sr_ShopContent;
  // go_noAdInfo holds its own close button, and block holds blockOff and blockText: hiding either
  // parent hides those as well.
  Engine::Ref<Engine::Object> go_noAdInfo, block, blockOff;
  Engine::Ref<Engine::Label> blockText;
  // Tied in as a whole, at the single path RootPanel/m.
  PocketPurse pocket;
  Engine::Ref<FirmWare::EventAdaptor> btn_adInfoClose, btn_close, btn_anim;

  static Engine::NodeList<UIGiftCenterView> Nodes() {
    return {{"Ground", &UIGiftCenterView::ground},
            {"RootPanel/sr_ShopContent", &UIGiftCenterView::sr_ShopContent},
            {"go_noAdInfo", &UIGiftCenterView::go_noAdInfo},
            {"go_noAdInfo/Content/noAdBtn", &UIGiftCenterView::btn_adInfoClose},
            {"RootPanel/m", &UIGiftCenterView::pocket},
            {"RootPanel/btn_close", &UIGiftCenterView::btn_close},
            {"RootPanel/btn_anim", &UIGiftCenterView::btn_anim},
            {"RootPanel/btn_anim/Track/block", &UIGiftCenterView::block},
            {"RootPanel/btn_anim/Track/block/Off", &UIGiftCenterView::blockOff},
            {"RootPanel/btn_anim/Track/block/txt", &UIGiftCenterView::blockText}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "Gifts"}; }
};

}  // namespace Nuvor::Game
