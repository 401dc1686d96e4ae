#pragma once

#include "foundation/input/EventAdaptor.h"
#include "rooms/CompanyFace.h"

namespace Nuvor::Game {

// A tenant has reached a level.
class UICompanyUpView final : public Framework::View, public CompanyFace {
 public:
  Engine::Ref<Engine::Label> LblStarNum, LblRentBefore, LblRentNow;
  Engine::Ref<Engine::Object> RentLine;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose;

  static Engine::NodeList<UICompanyUpView> Nodes() {
    return {{"Content/ImgIcon", &UICompanyUpView::ImgIcon},
            {"Content/LblName", &UICompanyUpView::LblName},
            {"Content/lvls", &UICompanyUpView::Lvls},
            {"Content/LblFrame/ImgStar/LblStarNum", &UICompanyUpView::LblStarNum},
            {"Content/LblOther", &UICompanyUpView::RentLine},
            {"Content/LblOther/Img/LblRentNum0", &UICompanyUpView::LblRentBefore},
            {"Content/LblOther/Img/LblRentNum", &UICompanyUpView::LblRentNow},
            {"Content/BtnClose", &UICompanyUpView::BtnClose}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo"}; }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
