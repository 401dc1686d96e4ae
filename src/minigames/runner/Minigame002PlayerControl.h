#pragma once

#include "engine/scene/Object.h"

namespace Nuvor::Minigame002 {

class Minigame002EntityManager;

// Steers the crowd to where the finger is.
class Minigame002PlayerControl final : public Engine::Component {
 public:
  Engine::Ref<Minigame002EntityManager> entityManager;

  // From 0, the left edge of the screen, to 1.
  float PlayerAnchor() const { return anchor; }

  void OnFrame() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"entityManager", 1, &Minigame002PlayerControl::entityManager});
  }

 private:
  float anchor = 0.5f;
};

}  // namespace Nuvor::Minigame002
