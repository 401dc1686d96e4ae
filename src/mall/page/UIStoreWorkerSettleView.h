/*
 * Binds the whole content node to one ResidentPicker, so its owner wires and fills the picker and
 * never the view itself.
 */
#pragma once

#include "presentation/ui/ResidentPicker.h"

namespace Nuvor::Game {

// Who shall work there?
class UIStoreWorkerSettleView final : public Framework::View {
 public:
  Framework::ResidentPicker picker;

  static Engine::NodeList<UIStoreWorkerSettleView> Nodes() {
    return {{"Content", &UIStoreWorkerSettleView::picker}};
  }
  std::vector<std::string> AtlasNames() const override { return {"IconBig"}; }
};

}  // namespace Nuvor::Game
