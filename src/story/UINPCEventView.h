/*
 * Ties the nodes of the visitor's window to typed members, and names its atlas. It holds no logic:
 * whoever shows the window fills the texts and pictures and attaches the buttons. The window has
 * one part for the description and another for goods, so that an offer without goods can do
 * without the latter.
 */
#pragma once

#include "engine/render/Picture.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// What a visitor offers.
class UINPCEventView final : public Framework::View {
 public:
  Engine::Ref<Engine::Picture> avatar;
  Engine::Ref<Engine::Image> ground, rewardIcon, advertIcon;
  Engine::Ref<Engine::Label> title, desc, efficiency, rewardNum, sureText, quitText;
  Engine::Ref<Engine::Object> reward;  // absent when he offers no goods
  Engine::Ref<FirmWare::EventAdaptor> BtnSure, BtnShare, BtnQuit, BtnClose, banner;

  // The paths of efficiency, rewardNum and rewardIcon lie beneath that of reward, as sureText and
  // advertIcon lie beneath BtnSure. Moving one of these parents in the layout means changing the
  // paths of its children here as well.
  static Engine::NodeList<UINPCEventView> Nodes() {
    return {{"RootPanel/title/Text", &UINPCEventView::title},
            {"RootPanel/ground", &UINPCEventView::ground},
            {"RootPanel/ground/Foot/avatar", &UINPCEventView::avatar},
            {"RootPanel/MidPanel/nightevent/desc", &UINPCEventView::desc},
            {"RootPanel/MidPanel/event", &UINPCEventView::reward},
            {"RootPanel/MidPanel/event/efficiency", &UINPCEventView::efficiency},
            {"RootPanel/MidPanel/event/reward/num", &UINPCEventView::rewardNum},
            {"RootPanel/MidPanel/event/reward/num/icon", &UINPCEventView::rewardIcon},
            {"RootPanel/MidPanel/BtnSure", &UINPCEventView::BtnSure},
            {"RootPanel/MidPanel/BtnSure/text", &UINPCEventView::sureText},
            {"RootPanel/MidPanel/BtnSure/text/Icon", &UINPCEventView::advertIcon},
            {"RootPanel/MidPanel/BtnShare", &UINPCEventView::BtnShare},
            {"RootPanel/MidPanel/BtnQuit", &UINPCEventView::BtnQuit},
            {"RootPanel/MidPanel/BtnQuit/text", &UINPCEventView::quitText},
            {"RootPanel/banner_ad", &UINPCEventView::banner},
            {"RootPanel/BtnClose", &UINPCEventView::BtnClose}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Visitors"}; }
  // Goes with the banner node that is bound above.
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
