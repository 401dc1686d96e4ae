/*
 * Holds the parts of the page for finishing a store early, with Nodes pairing each path with its
 * field.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Offers to finish a store at once.
class UIStoreFastBuildView final : public Framework::View {
 public:
  Engine::Ref<Engine::Label> LblTime, LblCost;
  Engine::Ref<Engine::Slider> Slider;
  Engine::Ref<FirmWare::EventAdaptor> BtnSure, BtnClose;

  static Engine::NodeList<UIStoreFastBuildView> Nodes() {
    // LblCost hangs below BtnSure, so a new name for the button must be written in both paths.
    return {{"Content/LblTime", &UIStoreFastBuildView::LblTime},
            {"Content/Slider", &UIStoreFastBuildView::Slider},
            {"Content/BtnSure", &UIStoreFastBuildView::BtnSure},
            {"Content/BtnSure/LblCost", &UIStoreFastBuildView::LblCost},
            {"BtnClose", &UIStoreFastBuildView::BtnClose}};
  }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
