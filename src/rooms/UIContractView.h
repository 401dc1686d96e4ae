/*
 * Binds the nodes of the screen on which a company's contract is signed: the company's face, three
 * promises, the ways to pay and a stamp for when it is done. CompanyFace brings the members for
 * the face and this class gives them their paths. It holds references only, so what is visible is
 * up to the code that opens it.
 */
#pragma once

#include <array>

#include "foundation/input/EventAdaptor.h"
#include "rooms/CompanyFace.h"

namespace Nuvor::Game {

// A company's contract, to be signed.
class UIContractView final : public Framework::View, public CompanyFace {
 public:
  std::array<Engine::Ref<Engine::Label>, 3> Promises;  // rent, growth, time
  Engine::Ref<Engine::Label> LblCost;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnCost, BtnAd, BtnShare;
  // Growth is the node around the second promise's label, so hiding it removes the whole entry
  // while the label in Promises stays bound.
  Engine::Ref<Engine::Object> Growth, Learn;  // the second of them; when tenants learn
  Engine::Ref<Engine::Object> ObjDone;        // the stamp

  // The path with {i} is spread over the three elements of Promises; Growth names one of these
  // nodes by its number, so renumbering them affects both.
  static Engine::NodeList<UIContractView> Nodes() {
    return {{"Content/ImgIcon", &UIContractView::ImgIcon},
            {"Content/LblName", &UIContractView::LblName},
            {"Content/LblLine", &UIContractView::LblLine},
            {"Content/LblName/ImgGrade", &UIContractView::ImgGrade},
            {"Content/lvls", &UIContractView::Lvls},
            {"Content/Promises/{i}/Lbl", &UIContractView::Promises},
            {"Content/Promises/2", &UIContractView::Growth},
            {"Content/Promises/Learn", &UIContractView::Learn},
            {"Content/BtnCost", &UIContractView::BtnCost},
            {"Content/BtnCost/LblCost", &UIContractView::LblCost},
            {"Content/BtnAd", &UIContractView::BtnAd},
            {"Content/BtnShare", &UIContractView::BtnShare},
            {"Content/BtnClose", &UIContractView::BtnClose},
            {"Content/ObjDone", &UIContractView::ObjDone}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo"}; }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
