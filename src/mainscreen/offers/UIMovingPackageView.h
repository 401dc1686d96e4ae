/*
 * Names the nodes of the screen on which PackageOffers shows one pack at a time. The buttons get
 * their handlers once, in its Init, and Fill renews the rest for each page.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/PackView.h"

namespace Nuvor::Game {

// One package for new players, for stars or for a move.
class UIMovingPackageView final : public Framework::PackView {
 public:
  Engine::Ref<Engine::Image> icon, light, bg;
  Engine::Ref<Engine::Label> tx_name, tx_btnTxt;
  Engine::Ref<FirmWare::EventAdaptor> btn_get, btn_quit, btn_left, btn_right;
  // PackageOffers takes its children as slots. In a slot it looks for a child named like the line,
  // such as "cash" or "income", and in that for a label "num", so these names have to stay.
  Engine::Ref<Engine::Object> buff;

  static Engine::NodeList<UIMovingPackageView> Nodes() {
    return {{"background/bg/icon", &UIMovingPackageView::icon},
            {"background/bg/light", &UIMovingPackageView::light},
            {"background/bg", &UIMovingPackageView::bg},
            {"background/tx_name", &UIMovingPackageView::tx_name},
            {"background/btn_get", &UIMovingPackageView::btn_get},
            {"background/btn_get/tx_btnTxt", &UIMovingPackageView::tx_btnTxt},
            {"background/btn_left", &UIMovingPackageView::btn_left},
            {"background/btn_right", &UIMovingPackageView::btn_right},
            {"background/buff", &UIMovingPackageView::buff},
            {"btn_quit", &UIMovingPackageView::btn_quit}};
  }

  eUILayerType LayerType() const override { return eUILayerType::Tip; }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "ShopPackage"}; }
};

}  // namespace Nuvor::Game
