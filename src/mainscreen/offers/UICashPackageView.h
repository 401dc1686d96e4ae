/*
 * Names the nodes of the ladder's screen for other classes to fill. StepGifts makes its marks from
 * `giftPattern`, measures `sldProg` to place them and gets their sprites through this view. The
 * paths follow the layout's tree, so a node that is moved or renamed there has to be changed in
 * Nodes as well.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/PackView.h"

namespace Nuvor::Game {

// The ladder's next pack, and the gifts for each step.
class UICashPackageView final : public Framework::PackView {
 public:
  Engine::Ref<Engine::Label> tx_name, tx_time, tx_btnTxt;
  Engine::Ref<FirmWare::EventAdaptor> btn_get, btn_quit;
  Engine::Ref<Engine::Object> go_Items, giftPattern;
  Engine::Ref<Engine::Image> icon, bgColor, light;
  Engine::Ref<Engine::Slider> sldProg;

  // `btn_quit` and the bar stand beside `background`, not in it, while `light` lies inside `bg`.
  static Engine::NodeList<UICashPackageView> Nodes() {
    return {{"background/tx_name", &UICashPackageView::tx_name},
            {"background/tx_time", &UICashPackageView::tx_time},
            {"background/btn_get", &UICashPackageView::btn_get},
            {"background/btn_get/tx_btnTxt", &UICashPackageView::tx_btnTxt},
            {"background/go_Items", &UICashPackageView::go_Items},
            {"background/icon", &UICashPackageView::icon},
            {"background/bg", &UICashPackageView::bgColor},
            {"background/bg/light", &UICashPackageView::light},
            {"btn_quit", &UICashPackageView::btn_quit},
            {"sld_prog", &UICashPackageView::sldProg},
            {"sld_prog/rewardHolder/block", &UICashPackageView::giftPattern}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "ShopPackage"}; }
};

}  // namespace Nuvor::Game
