#pragma once

#include "engine/motion/Sequence.h"
#include "engine/text/Label.h"

namespace Nuvor::Game {

// A counter that rolls to its new number, always from the one that the player sees.
class RollingNumber {
 public:
  void Begin(const Engine::Ref<Engine::Label>& text) { label = text; }

  // At once.
  void Show(uint32_t number) { Write(number); }
  // When all that waits in the queue has rolled.
  void RollTo(uint32_t number, Engine::Sequence& queue);

 private:
  void Write(double number);

  Engine::Ref<Engine::Label> label;
  double shown = 0;
};

}  // namespace Nuvor::Game
