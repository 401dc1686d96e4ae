#pragma once

#include "foundation/EventAdaptor.h"
#include "presentation/ScrollRectEx.h"
#include "presentation/View.h"

namespace Nuvor::Game {

// Which pet shall live there?
class UIPetSettleView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnSure;
  Engine::Ref<Framework::ScrollRectEx> Scroll;

  static Engine::NodeList<UIPetSettleView> Nodes() {
    return {{"Content/BtnClose", &UIPetSettleView::BtnClose},
            {"Content/BtnSure", &UIPetSettleView::BtnSure},
            {"Content/PetInfo/Scroll", &UIPetSettleView::Scroll}};
  }
  std::vector<std::string> AtlasNames() const override { return {"IconBig"}; }
};

}  // namespace Nuvor::Game
