/*
 * Puts a single ResidentPicker on the Content node of a screen; PetPicker gives it its pets and
 * callbacks.
 */
#pragma once

#include "presentation/ui/ResidentPicker.h"

namespace Nuvor::Game {

// Which pet shall live there?
class UIPetSettleView final : public Framework::View {
 public:
  Framework::ResidentPicker picker;

  static Engine::NodeList<UIPetSettleView> Nodes() { return {{"Content", &UIPetSettleView::picker}}; }
  std::vector<std::string> AtlasNames() const override { return {"IconBig"}; }
};

}  // namespace Nuvor::Game
