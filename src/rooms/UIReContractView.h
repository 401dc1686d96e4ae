#pragma once

#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "rooms/CompanyFace.h"

namespace Nuvor::Game {

// A tenant whose contract is over.
class UIReContractView final : public Framework::View, public CompanyFace {
 public:
  Engine::Ref<Engine::Slider> Slider;
  Engine::Ref<Engine::Label> LblPro, LblDes, LblCost;
  Engine::Ref<Engine::Object> ObjMaxTip;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnCost, BtnReInvite;

  static Engine::NodeList<UIReContractView> Nodes() {
    return {{"Content/ImgFrame/ImgIcon", &UIReContractView::ImgIcon},
            {"Content/LblName", &UIReContractView::LblName},
            {"Content/LblName/ImgGrade", &UIReContractView::ImgGrade},
            {"Content/lvls", &UIReContractView::Lvls},
            {"Content/Slider", &UIReContractView::Slider},
            {"Content/LblPro", &UIReContractView::LblPro},
            {"Content/Info/LblDes", &UIReContractView::LblDes},
            {"Content/LblMax", &UIReContractView::ObjMaxTip},
            {"Content/BtnCost", &UIReContractView::BtnCost},
            {"Content/BtnCost/LblCost", &UIReContractView::LblCost},
            {"Content/BtnReInvite", &UIReContractView::BtnReInvite},
            {"Content/BtnClose", &UIReContractView::BtnClose}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo"}; }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
