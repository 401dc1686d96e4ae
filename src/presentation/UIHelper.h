#pragma once

#include "foundation/EventAdaptor.h"

namespace Nuvor::Framework {

// What many screens do with their buttons.
class UIHelper {
 public:
  // The button grows while it is pressed. Its size at this moment is the one that it returns to.
  static void AddScaleAnimationToUIEventAdaptor(const Engine::Ref<FirmWare::EventAdaptor>& eventAdaptor);
};

}  // namespace Nuvor::Framework
