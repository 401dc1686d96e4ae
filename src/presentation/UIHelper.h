#pragma once

#include "foundation/EventAdaptor.h"

namespace Nuvor::Framework {

// What screens do with their buttons.
class UIHelper {
 public:
  // Calls the action at each click, and lets the button grow while it is pressed. Nothing happens for a
  // button that the template lacks.
  static void OnClick(const Engine::Ref<FirmWare::EventAdaptor>& button, Engine::Delegate<void()> action);

  // Only the growing. A second time changes nothing, unless the button's events were cleared meanwhile.
  static void AddScaleAnimationToUIEventAdaptor(const Engine::Ref<FirmWare::EventAdaptor>& eventAdaptor);
};

}  // namespace Nuvor::Framework
