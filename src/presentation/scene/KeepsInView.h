#pragma once

#include "engine/scene/Object.h"

namespace Nuvor::Framework {

// On a sign in the world: it moves aside for the player's buttons.
class KeepsInView final : public Engine::Component {
 public:
  // What has to be seen of it, around its place, and how far it may move; in units of the world.
  Engine::Vector2 low{0, 0}, high{0, 0}, reach{0, 0};

  void OnAfterFrame() override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"low", 1, &KeepsInView::low}, Field{"high", 2, &KeepsInView::high},
                             Field{"reach", 3, &KeepsInView::reach});
  }

 private:
  Engine::Vector2 moved{0, 0};
  Engine::Vector3 place{0, 0, 0};  // since the last frame
};

}  // namespace Nuvor::Framework
