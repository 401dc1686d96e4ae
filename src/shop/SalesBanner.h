#pragma once

#include "foundation/input/EventAdaptor.h"
#include "foundation/systems/SystemEntry.h"

namespace Nuvor::Game {

// The way to a shop, at the foot of a window that is about something else.
class SalesBanner {
 public:
  // False where this shop is closed for good.
  static bool IsOpen(SystemEntry shop);
  // Without it the window ends above the banner.
  static void Show(const Engine::Ref<FirmWare::EventAdaptor>& banner, bool isShown);
  // For windows whose banner is always of use, when they are made.
  static void HideIfClosed(const Engine::Ref<FirmWare::EventAdaptor>& banner, SystemEntry shop);
};

}  // namespace Nuvor::Game
