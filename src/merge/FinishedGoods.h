#pragma once

#include <functional>

#include "merge/UIComposeView.h"

namespace Nuvor::Game {

// What the player has merged to the end, beside the board: for all dishes, and for those of single stores.
class FinishedGoods {
 public:
  // Taps hand over the tIngredient id.
  void Init(UIComposeView& view, const std::function<void(uint32_t)>& onTap);
  void Show();
  // From a place on the board to its counter.
  void Fly(uint32_t ingredient, Engine::Vector3 from);

 private:
  Engine::Ref<Engine::Object> CounterOf(int32_t chain) const;

  Engine::Ref<UIComposeView> view;
  int64_t lastSound = 0;
};

}  // namespace Nuvor::Game
