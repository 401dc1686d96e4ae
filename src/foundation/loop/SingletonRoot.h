#pragma once

#include "engine/scene/Object.h"

namespace Nuvor::Framework {

// The object above all components that exist once. It outlives all changes of scene.
class SingletonRoot {
 public:
  static Engine::Object& Root();
};

}  // namespace Nuvor::Framework
