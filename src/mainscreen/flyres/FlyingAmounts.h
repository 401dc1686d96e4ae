#pragma once

#include <vector>

#include "mainscreen/flyres/FlyResModel.h"
#include "mainscreen/flyres/UIFlyResView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// "+500" and the like: they line up, then fly off.
class FlyingAmounts {
 public:
  void Show(int32_t groupId);
  void Close() { screen.Close(); }

 private:
  void Fly(UIFlyResView& view, const FlyResGroup& group);
  void Land(const Engine::Ref<Engine::Object>& label, int32_t groupId, int32_t item);
  Engine::Ref<Engine::Object> FreeLabel(const UIFlyResView& view);

  std::vector<int32_t> waiting;                     // groups, for the screen
  std::vector<Engine::Ref<Engine::Object>> labels;  // those that are switched off are free
  Framework::Screen<UIFlyResView> screen{eVIEW_ID::FLYRES_VIEW};
};

}  // namespace Nuvor::Game
