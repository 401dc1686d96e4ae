#pragma once

#include <vector>

#include "engine/scene/Object.h"

namespace Nuvor::Framework {

// For what the player has to see: while it shows, bubbles of people that would cover it fade.
class HushesBubbles final : public Engine::Component {
 public:
  Engine::Vector2 area{0, 0};  // around its place; an element of a screen takes its own

  void OnEnabled() override;
  void OnDisabled() override;

  // In the world.
  Engine::Rectangle Place() const;
  static const std::vector<HushesBubbles*>& Shown() { return shown; }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"area", 1, &HushesBubbles::area});
  }

 private:
  static inline std::vector<HushesBubbles*> shown;
};

}  // namespace Nuvor::Framework
