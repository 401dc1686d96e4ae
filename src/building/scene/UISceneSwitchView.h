#pragma once

#include "engine/motion/ClipPlayer.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Clouds. They close by themselves when the screen opens.
class UISceneSwitchView final : public Framework::View {
 public:
  Engine::Ref<Engine::ClipPlayer> clouds;

  static Engine::NodeList<UISceneSwitchView> Nodes() { return {{"Content", &UISceneSwitchView::clouds}}; }
  eUILayerType LayerType() const override { return eUILayerType::Loading; }
  void OnBeginShow(std::function<void()> onShowFinish) override { onShowFinish(); }
};

}  // namespace Nuvor::Game
