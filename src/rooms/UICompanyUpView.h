/*
 * Binds the nodes of the screen that celebrates a tenant's new level, with people, a thing, a
 * reward and the rent before and after. The company's icon, name and levels are members of
 * CompanyFace that get their paths here. It only holds references, and the code that opens the
 * screen fills them.
 */
#pragma once

#include <array>

#include "engine/render/Figure.h"
#include "foundation/input/EventAdaptor.h"
#include "rooms/CompanyFace.h"

namespace Nuvor::Game {

// A tenant has reached a level.
class UICompanyUpView final : public Framework::View, public CompanyFace {
 public:
  Engine::Ref<Engine::Label> LblStarNum, LblRentBefore, LblRentNow;
  // Each is the parent of its labels, so switching a line off takes LblStarNum, or both rents,
  // with it.
  Engine::Ref<Engine::Object> RentLine, RewardLine;
  std::array<Engine::Ref<Engine::Figure>, 4> People;
  Engine::Ref<Engine::Image> Thing;  // the company's odd one, without its tile
  Engine::Ref<FirmWare::EventAdaptor> BtnClose;

  // The path with {i} stands for one node per element of People, so the array's size and the
  // number of Person nodes have to match. CompanyFace's ImgGrade and LblLine get no node here.
  static Engine::NodeList<UICompanyUpView> Nodes() {
    return {{"Content/ImgIcon", &UICompanyUpView::ImgIcon},
            {"Content/LblName", &UICompanyUpView::LblName},
            {"Content/lvls", &UICompanyUpView::Lvls},
            {"Content/People/Person{i}", &UICompanyUpView::People},
            {"Content/Thing", &UICompanyUpView::Thing},
            {"Content/LblFrame", &UICompanyUpView::RewardLine},
            {"Content/LblFrame/ImgStar/LblStarNum", &UICompanyUpView::LblStarNum},
            {"Content/LblOther", &UICompanyUpView::RentLine},
            {"Content/LblOther/Img/LblRentNum0", &UICompanyUpView::LblRentBefore},
            {"Content/LblOther/Img/LblRentNum", &UICompanyUpView::LblRentNow},
            {"Content/BtnClose", &UICompanyUpView::BtnClose}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo", "Joy"}; }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
