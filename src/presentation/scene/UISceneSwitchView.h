/*
 * Binds the nodes that the scene switch drives: the player of the cloud clips, and the journey
 * picture with its signpost.
 */
#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/ui/Image.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Clouds. They close by themselves when the screen opens.
class UISceneSwitchView final : public Framework::View {
 public:
  Engine::Ref<Engine::ClipPlayer> clouds;
  Engine::Ref<Engine::Object> journey;
  Engine::Ref<Engine::Image> mark;

  static Engine::NodeList<UISceneSwitchView> Nodes() {
    return {{"Content", &UISceneSwitchView::clouds},
            {"Journey", &UISceneSwitchView::journey},
            {"Journey/Post/Mark", &UISceneSwitchView::mark}};
  }
  eUILayerType LayerType() const override { return eUILayerType::Loading; }
  // Finished at once, so showing doesn't wait for the clouds; that they have closed is told by
  // their clip's event.
  void OnBeginShow(std::function<void()> onShowFinish) override { onShowFinish(); }
};

}  // namespace Nuvor::Game
