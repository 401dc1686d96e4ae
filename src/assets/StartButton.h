#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerHandlers.h"

namespace Nuvor::Framework {

// A button of the screens that come before all others.
class StartButton final : public Engine::Component, public Engine::PressHandler {
 public:
  std::function<void()> onClick;

  void OnPointerUp(const Engine::PointerRecord& pointer) override {
    if (onClick && Engine::Canvas::Covers(Owner(), pointer.position)) onClick();
  }
};

}  // namespace Nuvor::Framework
