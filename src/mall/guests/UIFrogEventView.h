/*
 * Binds the nodes of the frog's panel to members, which MallGuests fills and switches; the view
 * itself decides nothing about what is shown.
 */
#pragma once

#include <array>

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// The frog at its table.
class UIFrogEventView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> BtnMask, BtnClose, BtnGo, BtnSure;
  Engine::Ref<Engine::Label> LblTime, LblDesc, LblLvl;
  // Runs from 0 to 1, and a full bar stands for as many levels as ListStar has entries: level 2 of
  // 5 fills it to 0.4.
  Engine::Ref<Engine::Slider> ImgFill;
  Engine::Ref<Engine::Object> ObjGift, ObjMenu;
  Engine::Ref<Engine::Image> ImgRank, ImgIcon, ImgTag;
  std::array<Engine::Ref<Engine::Object>, 5> ListStar;

  // ObjMenu is the parent of the dish's pictures and its level, so hiding it hides them together.
  // The stars and the bar lie outside it and have to be reset on their own.
  static Engine::NodeList<UIFrogEventView> Nodes() {
    return {{"BtnMask", &UIFrogEventView::BtnMask},
            {"RootPanel/BtnClose", &UIFrogEventView::BtnClose},
            {"RootPanel/MidPanel/BtnGo", &UIFrogEventView::BtnGo},
            {"RootPanel/MidPanel/BtnSure", &UIFrogEventView::BtnSure},
            {"RootPanel/MidPanel/LblTime", &UIFrogEventView::LblTime},
            {"RootPanel/MidPanel/LblDes", &UIFrogEventView::LblDesc},
            {"RootPanel/MidPanel/Img", &UIFrogEventView::ImgFill},
            {"RootPanel/MidPanel/ObjGift", &UIFrogEventView::ObjGift},
            {"RootPanel/MidPanel/ObjMenu", &UIFrogEventView::ObjMenu},
            {"RootPanel/MidPanel/ObjMenu/ImgRank", &UIFrogEventView::ImgRank},
            {"RootPanel/MidPanel/ObjMenu/ImgIcon", &UIFrogEventView::ImgIcon},
            {"RootPanel/MidPanel/ObjMenu/ImgTag", &UIFrogEventView::ImgTag},
            {"RootPanel/MidPanel/ObjMenu/LblLvl", &UIFrogEventView::LblLvl},
            {"RootPanel/MidPanel/Stars/{i}/Lily", &UIFrogEventView::ListStar}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Bistro", "Compose"}; }
};

}  // namespace Nuvor::Game
