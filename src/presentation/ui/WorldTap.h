#pragma once

#include <functional>

#include "foundation/input/WorldEventAdaptor.h"

namespace Nuvor::Framework {

// Tells taps on things of the world from drags of the view that begin there. A tap lasts less than `longest`
// seconds.
class WorldTap {
 public:
  static void Add(FirmWare::WorldEventAdaptor& area, std::function<void()> onTap, double longest = 0.2);
};

}  // namespace Nuvor::Framework
