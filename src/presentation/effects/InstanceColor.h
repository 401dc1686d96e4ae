#pragma once

#include "engine/render/Graphic.h"

namespace Nuvor::Framework {

// Gives one copy of an object a colour of its own.
class InstanceColor final : public Engine::Component {
 public:
  Engine::Color Color;

  void OnEnabled() override {
    if (const Engine::Ref<Engine::Graphic> picture = Owner().Get<Engine::Graphic>()) picture->color = Color;
  }

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"color", 1, &InstanceColor::Color});
  }
};

}  // namespace Nuvor::Framework
