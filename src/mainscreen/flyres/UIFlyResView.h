#pragma once

#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Lies over the screens. Holds the pattern of an amount that flies.
class UIFlyResView final : public Framework::View {
 public:
  Engine::Ref<Engine::Object> ObjOrigin;

  static Engine::NodeList<UIFlyResView> Nodes() { return {{"Node", &UIFlyResView::ObjOrigin}}; }
  eUILayerType LayerType() const override { return eUILayerType::Tip; }
  std::vector<std::string> AtlasNames() const override { return {"zhuangban"}; }
  void OnBeginShow(std::function<void()> onShowFinish) override { onShowFinish(); }
};

}  // namespace Nuvor::Game
