/*
 * Binds the nodes of the screen for a tenant whose contract has ended, to be renewed or given up.
 * The view has its own company face and also contains a UIContractCancel with a second one, each
 * bound to its own nodes. Whoever opens the screen fills it and has to call Init on the inner
 * panel before its buttons can do anything.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "rooms/CompanyFace.h"
#include "rooms/UIContractCancel.h"

namespace Nuvor::Game {

// A tenant whose contract is over.
class UIReContractView final : public Framework::View, public CompanyFace {
 public:
  // The member bears the name of its type, so the type has to keep its namespace in this class.
  Engine::Ref<Engine::Slider> Slider;
  Engine::Ref<Engine::Label> LblPro, LblDes, LblLearn, LblCost;
  Engine::Ref<Engine::Image> ImgCost;
  Engine::Ref<Engine::Object> Hand;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnCost, BtnReInvite;
  // Lies beside Content and not within it, so either can be hidden without the other.
  UIContractCancel Goodbye;

  // The cost's icon is below its label, and that below the button, so hiding BtnCost hides the
  // three of them.
  static Engine::NodeList<UIReContractView> Nodes() {
    return {{"Content/ImgFrame/ImgIcon", &UIReContractView::ImgIcon},
            {"Content/LblName", &UIReContractView::LblName},
            {"Content/LblName/ImgGrade", &UIReContractView::ImgGrade},
            {"Content/lvls", &UIReContractView::Lvls},
            {"Content/Slider", &UIReContractView::Slider},
            {"Content/LblPro", &UIReContractView::LblPro},
            {"Content/Info/LblDes", &UIReContractView::LblDes},
            {"Content/LblLearn", &UIReContractView::LblLearn},
            {"Content/BtnCost", &UIReContractView::BtnCost},
            {"Content/BtnCost/LblCost", &UIReContractView::LblCost},
            {"Content/BtnCost/LblCost/Icon", &UIReContractView::ImgCost},
            {"Content/BtnReInvite", &UIReContractView::BtnReInvite},
            {"Content/BtnClose", &UIReContractView::BtnClose},
            {"Goodbye", &UIReContractView::Goodbye},
            {"Content/Hand", &UIReContractView::Hand}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo"}; }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
