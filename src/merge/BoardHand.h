#pragma once

#include <cstdint>

#include "engine/base/Vector.h"

namespace Nuvor::Game {

// The player's hand on the merge board. The pointer goes in; what has become of the things on the board comes
// out, and the model knows it by then. Nothing is shown here.
class BoardHand {
 public:
  static constexpr int32_t none = -1;
  static constexpr float cellSize = 85;

  struct Pointer {
    bool wentDown = false, isDown = false, wentUp = false;
    Engine::Vector2 position{0, 0};  // from the board's upper left corner; y up
    int32_t pressed = none;          // cell of the thing under it
    // Of the screen: the pointer, from which money flies off, and the counter of stamina.
    Engine::Vector2 pixel{0, 0}, stamina{0, 0};
  };

  enum class Deed {
    Nothing,
    Taken,
    Dragged,
    PutBack,
    Selected,
    Moved,
    Swapped,
    Merged,
    Finished,   // merged into the last of its kind, which went into the wallet
    Opened,     // a chest, of which `item` fell into cell `to`; 0: nothing did
    Collected,  // `item` was money, which is in the wallet
    PutAway,    // a chest, into the wallet: there was no room for what is in it
    Full        // nor for the rest of one that was opened before
  };
  struct Result {
    Deed deed = Deed::Nothing;
    int32_t from = none, to = none;
    uint32_t item = 0;  // tIngredient id
  };

  // Once a frame. While something flies to its cell nothing can be dragged.
  Result Step(const Pointer& pointer, float seconds, bool isFlying);
  // Nothing is held or selected any more. Answers what was held.
  int32_t LetGo();

  int32_t Selected() const { return selected; }

  // The cell at a place; none beyond the board.
  static int32_t CellAt(Engine::Vector2 position);

 private:
  Result Release(const Pointer& pointer, bool isFlying);
  Result Drop(int32_t from, int32_t to);
  Result Tap(int32_t cell, const Pointer& pointer);
  Result Select(int32_t cell);
  Result Open(int32_t cell);

  int32_t held = none, selected = none;
  float heldFor = 0;
  bool isDragging = false, hasLeft = false;  // its cell
};

}  // namespace Nuvor::Game
