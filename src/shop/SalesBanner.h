#pragma once

#include "foundation/input/EventAdaptor.h"
#include "foundation/systems/SystemEntry.h"

namespace Nuvor::Game {

// The way to a shop, at the foot of a window that is about something else.
class SalesBanner {
 public:
  // Where this shop is closed for good, the window ends above the banner. Once for each window that is made.
  static void HideIfClosed(const Engine::Ref<FirmWare::EventAdaptor>& banner, SystemEntry shop);
};

}  // namespace Nuvor::Game
