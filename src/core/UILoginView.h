#pragma once

#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// The ways to sign in, one button each, and what to do when it failed.
class UILoginView final : public Framework::View {
 public:
  Engine::Ref<Engine::Object> content, retry;
  Engine::Ref<FirmWare::EventAdaptor> btnRetry;

  static Engine::NodeList<UILoginView> Nodes() {
    return {{"Content", &UILoginView::content},
            {"Retry", &UILoginView::retry},
            {"Retry/btn", &UILoginView::btnRetry}};
  }
  eCachePriority CachePriority() const override { return eCachePriority::LOGIN; }
  eUILayerType LayerType() const override { return eUILayerType::Default; }
};

}  // namespace Nuvor::Game
