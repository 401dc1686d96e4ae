#pragma once

#include "engine/ui/DropDown.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// A company in the album; one that never moved in keeps its secrets.
struct CompanyCell {
  Engine::Ref<Engine::Group> fade;
  Engine::Ref<FirmWare::EventAdaptor> button;
  Engine::Ref<Engine::Label> name;
  Engine::Ref<Engine::Image> icon, grade;

  static Engine::NodeList<CompanyCell> Nodes() {
    return {{"", &CompanyCell::fade},
            {"btn_item", &CompanyCell::button},
            {"btn_item/bg/tx_name", &CompanyCell::name},
            {"btn_item/bg/img_icon", &CompanyCell::icon},
            {"btn_item/bg/img_quality", &CompanyCell::grade}};
  }
};

// A helper from the shop, or a cook, and what they are good for.
struct PersonCell {
  Engine::Ref<Engine::Label> name, description, bonusName, bonus;
  Engine::Ref<Engine::Image> portrait, bonusIcon, secret;
  Engine::Ref<Engine::Object> locked, bonusLine;

  // In the place of the portrait, until somebody works here.
  void Cover(const std::string& picture, bool isLocked) const;

  static Engine::NodeList<PersonCell> Nodes() {
    return {
        {"btn_emp/bg/tx_name", &PersonCell::name},          {"btn_emp/bg/tx_desc", &PersonCell::description},
        {"btn_emp/bg/img_icon", &PersonCell::portrait},     {"btn_emp/bg/go_locked", &PersonCell::locked},
        {"btn_emp/bg/go_locked/icon", &PersonCell::secret}, {"btn_emp/bg/buff", &PersonCell::bonusLine},
        {"btn_emp/bg/buff/txt", &PersonCell::bonusName},    {"btn_emp/bg/buff/tx_income", &PersonCell::bonus},
        {"btn_emp/bg/buff/icon", &PersonCell::bonusIcon}};
  }
};

// All companies, helpers and cooks that there are.
class UICollectionView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> btn_comPage, btn_empPage, btn_comQuit, btn_empQuit;
  Engine::Ref<Engine::Toggle> tog_comPage, tog_empPage, tog_workerPage;
  Engine::Ref<Engine::Label> name_comPage, name_empPage, name_workerPage, tx_comValue, tx_empValue;
  Engine::Ref<Engine::Object> go_comPanel, go_empPanel;
  Engine::Ref<Engine::DropDown> dl_com;
  Engine::Ref<Engine::Slider> sld_com, sld_emp;
  Engine::Ref<Framework::ScrollRectEx> sr_comList, sr_empList;

  static Engine::NodeList<UICollectionView> Nodes();
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo", "Shop", "IconBig", "Album"}; }
};

}  // namespace Nuvor::Game
