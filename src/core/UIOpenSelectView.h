#pragma once

#include "engine/ui/RawImage.h"
#include "foundation/EventAdaptor.h"
#include "presentation/View.h"

namespace Nuvor::Game {

// A new player chooses a boss.
class UIOpenSelectView final : public Framework::View {
 public:
  Engine::Ref<Engine::RawImage> background;
  std::array<Engine::Ref<FirmWare::EventAdaptor>, 2> btnSelect;  // by boss id

  static Engine::NodeList<UIOpenSelectView> Nodes() {
    return {{"Bg2", &UIOpenSelectView::background},
            {"Content/Item{i}/BtnSelect", &UIOpenSelectView::btnSelect}};
  }
};

}  // namespace Nuvor::Game
