#pragma once

#include "presentation/bubbles/BubbleCrowd.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Behind all other screens: holds the bubbles that stand on the screen.
class UIStaffBubbleView final : public Framework::View {
 public:
  Engine::Ref<Engine::Object> root;
  Engine::Ref<Framework::BubbleCrowd> crowd;

  static Engine::NodeList<UIStaffBubbleView> Nodes() {
    return {{"Content", &UIStaffBubbleView::root}, {"Content", &UIStaffBubbleView::crowd}};
  }
  eUILayerType LayerType() const override { return eUILayerType::Scene; }
};

}  // namespace Nuvor::Game
