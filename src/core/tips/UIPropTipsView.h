#pragma once

#include <functional>
#include <string>

#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Items with a number that rise from a place in the world.
class UIPropTipsView final : public Framework::View {
 public:
  // `icon` is a tItem id. With `mask` the player can't tap anything meanwhile.
  void Play(Engine::Vector3 target, uint32_t icon, const std::string& num, bool mask,
            std::function<void()> complete = {});

  Engine::Ref<Engine::Object> mMask, Items, Item;

  static Engine::NodeList<UIPropTipsView> Nodes() {
    return {{"Mask", &UIPropTipsView::mMask},
            {"Content/Items", &UIPropTipsView::Items},
            {"Content/Items/Item", &UIPropTipsView::Item}};
  }
  eCachePriority CachePriority() const override { return eCachePriority::FOREVER; }
  eUILayerType LayerType() const override { return eUILayerType::Tip; }

 private:
  Engine::Ref<Engine::Object> FreeItem() const;
};

}  // namespace Nuvor::Game
