#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Group.h"
#include "engine/ui/Slider.h"
#include "foundation/EventAdaptor.h"
#include "presentation/View.h"

namespace Nuvor::Game {

// The screen that is always there: what the player has, the ways into all features, and who has come to see
// the boss.
class UIHostView final : public Framework::View {
 public:
  Engine::Ref<Engine::Group> group;

  // What the player has
  Engine::Ref<Engine::Object> TransStar;  // where stars fly to
  Engine::Ref<Engine::Label> LblStar, LblCash, LblIncome, LblDiamond, LblPower;
  Engine::Ref<Engine::Slider> SliderPower;
  Engine::Ref<Engine::Object> ObjCashMax, ObjCashTips;
  Engine::Ref<Engine::Label> LblCashTipsNum;
  Engine::Ref<FirmWare::EventAdaptor> BtnPower;

  // The game's own clock
  Engine::Ref<Engine::Object> ImgDay, ImgNight;
  Engine::Ref<Engine::Label> TimeTxt;

  // Houses of the yard
  Engine::Ref<Engine::Object> ObjStair;
  Engine::Ref<FirmWare::EventAdaptor> BtnUp, BtnDown;
  Engine::Ref<Engine::Label> LblFloor;

  static Engine::NodeList<UIHostView> Nodes() {
    return {{"", &UIHostView::group},
            {"Content/Top/Star/Icon", &UIHostView::TransStar},
            {"Content/Top/Star/LblStar", &UIHostView::LblStar},
            {"Content/Top/CashBg/Cash/LblCash", &UIHostView::LblCash},
            {"Content/Top/CashBg/Cash/LblIncome", &UIHostView::LblIncome},
            {"Content/Top/CashBg/Cash/Max", &UIHostView::ObjCashMax},
            {"Content/Top/CashBg/Cash/CashTips", &UIHostView::ObjCashTips},
            {"Content/Top/CashBg/Cash/CashTips/LblCashTipNum", &UIHostView::LblCashTipsNum},
            {"Content/Top/DiamondBg/Diamond/LblDiamond", &UIHostView::LblDiamond},
            {"Content/Top/PowerBg/Power/LblPower", &UIHostView::LblPower},
            {"Content/Top/PowerBg/Power/BtnPower", &UIHostView::BtnPower},
            {"Content/Top/PowerBg/Power/Slider", &UIHostView::SliderPower},
            {"Content/Mid/CurrTimeFrame/icon_day", &UIHostView::ImgDay},
            {"Content/Mid/CurrTimeFrame/icon_night", &UIHostView::ImgNight},
            {"Content/Mid/CurrTimeFrame/gameTimeTxt", &UIHostView::TimeTxt},
            {"Content/Bottom/ObjStair", &UIHostView::ObjStair},
            {"Content/Bottom/ObjStair/BtnUp", &UIHostView::BtnUp},
            {"Content/Bottom/ObjStair/BtnDown", &UIHostView::BtnDown},
            {"Content/Bottom/ObjStair/LblFloor", &UIHostView::LblFloor}};
  }

  Game::eUILayerType LayerType() const override { return Game::eUILayerType::Default; }
};

}  // namespace Nuvor::Game
