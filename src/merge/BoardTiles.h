#pragma once

#include <array>

#include "merge/ComposeModel.h"
#include "merge/UIComposeView.h"
#include "presentation/effects/Effect.h"

namespace Nuvor::Game {

// The things on the merge board as the player sees them. Each cell has a tile of its own, which shows what
// the model has there; what moves to another cell is from then on that one's tile, on its way.
class BoardTiles {
 public:
  void Init(UIComposeView& view);

  // All as they lie there, at rest.
  void Show();
  // What lies there now, coming from somewhere.
  void ShowFrom(int32_t cell, Engine::Vector2 from, float seconds);
  void Show(int32_t cell) { ShowFrom(cell, PlaceOf(cell), 0); }
  // Out of a chest: it hops in its cell, and nothing can be dragged meanwhile.
  void Drop(int32_t cell, Engine::Vector2 from);
  bool IsAnyFlying() const { return flying > 0; }

  // Under the pointer, above the others.
  void Drag(int32_t cell, Engine::Vector2 middle);
  // Where it is now, also on its way.
  Engine::Vector2 Now(int32_t cell) const;
  // A moment larger.
  void Punch(int32_t cell);
  void Pulse(int32_t cell, bool on);
  void Play(const std::string& effect, int32_t cell);

  // The cell whose tile would be touched there.
  int32_t At(Engine::Vector2 pixel) const;

  static Engine::Vector2 PlaceOf(int32_t cell);
  static Engine::Vector2 MiddleOf(int32_t cell);

 private:
  struct Glow {
    bool isWanted = false;
    Engine::Ref<Framework::Effect> effect;
  };
  void SetGlow(int32_t cell, bool on);
  void Land(int32_t cell);

  Engine::Ref<UIComposeView> view;
  std::array<Glow, ComposeModel::TotalCeils> glows;
  int32_t flying = 0;
};

}  // namespace Nuvor::Game
