#pragma once

#include <functional>

#include "foundation/input/WorldEventAdaptor.h"

namespace Nuvor::Framework {

// Tells taps on things of the world from drags of the view that begin there.
class WorldTap {
 public:
  static void Add(FirmWare::WorldEventAdaptor& area, std::function<void()> onTap);
  // On somebody who stands there, whatever lies behind him.
  static void AddFigure(Engine::Object& figure, std::function<void()> onTap);
};

}  // namespace Nuvor::Framework
