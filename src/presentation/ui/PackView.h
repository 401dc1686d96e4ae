#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/events/Event.h"
#include "presentation/ui/View.h"

namespace Nuvor::Framework {

// A screen that sells something, on a ground that drifts. When it closes it shrinks, and a copy of its button
// flies to where the offer can be found again.
class PackView : public View {
 public:
  Engine::Ref<Engine::Object> home;  // that button; none: nothing flies

  // By tShopItem.screenColors.
  static void Paint(Engine::Image& ground, Engine::Image& light, Engine::Label& title,
                    const std::vector<std::string>& colors);

  void OnInited() override;
  void OnBeginHide(std::function<void()> onHideFinish) override;
};

}  // namespace Nuvor::Framework

namespace Nuvor::Game {

// An offer has closed, and shrinks towards this button.
struct DisplayButtonAnimEvent : Framework::Event {
  Engine::Ref<Engine::Object> target;
  bool isShow = false;
};

}  // namespace Nuvor::Game
