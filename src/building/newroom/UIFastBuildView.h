/*
 * Ties the nodes of the window for a room under way to members that NewRoomController fills once a
 * second and gives their actions.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Offers to finish a room at once.
class UIFastBuildView final : public Framework::View {
 public:
  Engine::Ref<Engine::Label> LblTime, LblCost;
  // Shares its type's name, so inside the class the type needs its `Engine::`.
  Engine::Ref<Engine::Slider> Slider;
  Engine::Ref<FirmWare::EventAdaptor> BtnSure, BtnClose, BtnMask;

  // LblCost hangs below BtnSure: renaming that node changes two paths.
  static Engine::NodeList<UIFastBuildView> Nodes() {
    return {{"Content/LblTime", &UIFastBuildView::LblTime},
            {"Content/Slider", &UIFastBuildView::Slider},
            {"Content/BtnSure", &UIFastBuildView::BtnSure},
            {"Content/BtnSure/LblCost", &UIFastBuildView::LblCost},
            {"BtnClose", &UIFastBuildView::BtnClose},
            {"", &UIFastBuildView::BtnMask}};
  }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
