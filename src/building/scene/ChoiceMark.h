#pragma once

#include "engine/scene/Template.h"

namespace Nuvor::Game {

// Shows which piece of furniture the player looks at.
class ChoiceMark {
 public:
  // `height` of the place above the floor of its room: what hangs on the wall has no ring. At a desk that the
  // player owns somebody may sit, whose face stays free.
  void Show(Engine::Ref<Engine::Object> piece, float height, bool isOwned);
  void Hide();

 private:
  static void Fit(const Engine::Object& mark, const Engine::Object& piece, float height, bool isOwned);

  Engine::Ref<Engine::Object> mark;
  Engine::Scope choice;
};

}  // namespace Nuvor::Game
