#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Object.h"

namespace Nuvor::Framework {

// The fixed places of the interface, which the first scene brings along. None before it stands.
class UINode {
 public:
  static Engine::Ref<Engine::Camera> UiCamera();  // shows the interface
  static Engine::Ref<Engine::Object> UiRoot();    // above all of it
  static Engine::Ref<Engine::Object> PoolRoot();  // hides what waits to be shown
};

}  // namespace Nuvor::Framework
