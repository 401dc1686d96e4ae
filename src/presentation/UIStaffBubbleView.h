#pragma once

#include "presentation/View.h"

namespace Nuvor::Game {

// Behind all other screens: holds the bubbles that stand on the screen.
class UIStaffBubbleView final : public Framework::View {
 public:
  Engine::Ref<Engine::Object> root;

  static Engine::NodeList<UIStaffBubbleView> Nodes() { return {{"Content", &UIStaffBubbleView::root}}; }
  eUILayerType LayerType() const override { return eUILayerType::Scene; }
};

}  // namespace Nuvor::Game
