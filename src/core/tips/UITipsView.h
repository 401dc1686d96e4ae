/*
 * Gives TipsController the node that its tips hang under, the templates they are made from and the
 * adaptor that brings the platform's messages.
 */
#pragma once

#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Where short messages rise.
class UITipsView final : public Framework::View {
 public:
  // ItemPath is for the floating TipItem, ItemPath1 for the SpecificTip that stands still.
  static constexpr const char* ItemPath = "UI/Unit/Tip/tip_item.prefab";
  static constexpr const char* ItemPath1 = "UI/Unit/Tip/tip_item1.prefab";

  Engine::Ref<Engine::Object> Content;
  Engine::Ref<FirmWare::EventAdaptor> ViewAdaptor;  // hears of messages that the platform raises

  static Engine::NodeList<UITipsView> Nodes() {
    return {{"Content", &UITipsView::Content}, {"", &UITipsView::ViewAdaptor}};
  }
  eCachePriority CachePriority() const override { return eCachePriority::FOREVER; }
  eUILayerType LayerType() const override { return eUILayerType::Tip; }
};

}  // namespace Nuvor::Game
