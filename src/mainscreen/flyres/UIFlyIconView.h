#pragma once

#include "mainscreen/flyres/MoneyBoard.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Lies over the screens and lets taps through. Holds a pattern for each kind of icon that flies.
class UIFlyIconView final : public Framework::View {
 public:
  Engine::Ref<Engine::Object> ObjCash, ObjDiamond, ObjStar, ObjBox, ObjPayoff;

  MoneyBoard board;

  static Engine::NodeList<UIFlyIconView> Nodes() {
    return {{"Cash", &UIFlyIconView::ObjCash},     {"Diamond", &UIFlyIconView::ObjDiamond},
            {"Star", &UIFlyIconView::ObjStar},     {"Box", &UIFlyIconView::ObjBox},
            {"Payoff", &UIFlyIconView::ObjPayoff}, {"MoneyBoard", &UIFlyIconView::board}};
  }

  eUILayerType LayerType() const override { return eUILayerType::Tip; }
  std::vector<std::string> AtlasNames() const override { return {"Compose"}; }
  void OnBeginShow(std::function<void()> onShowFinish) override { onShowFinish(); }
};

}  // namespace Nuvor::Game
