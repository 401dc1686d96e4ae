/*
 * Holds the parts of the page for a new store: Nodes pairs the path of each part with the field
 * that takes it, and nothing here sets texts or listens to buttons.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Offers to build a store.
class UINewStoreView final : public Framework::View {
 public:
  Engine::Ref<Engine::Image> ImgIcon, ImgCost;
  Engine::Ref<Engine::Label> LblName, LblDes, LblTime, LblCost;
  Engine::Ref<FirmWare::EventAdaptor> BtnBuild, BtnClose;

  static Engine::NodeList<UINewStoreView> Nodes() {
    // The price lies inside the build button and its icon inside the price, so moving or renaming
    // the button in the page means changing three paths.
    return {{"Content/ImgIcon", &UINewStoreView::ImgIcon},
            {"Content/LblName", &UINewStoreView::LblName},
            {"Content/LblDes", &UINewStoreView::LblDes},
            {"Content/TimeInfo/LblTime", &UINewStoreView::LblTime},
            {"Content/BtnBuild", &UINewStoreView::BtnBuild},
            {"Content/BtnBuild/LblCost", &UINewStoreView::LblCost},
            {"Content/BtnBuild/LblCost/Icon", &UINewStoreView::ImgCost},
            {"BtnClose", &UINewStoreView::BtnClose}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Store"}; }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
