#pragma once

#include <cstdint>

#include "mainscreen/wheel/UIWheelView.h"

namespace Nuvor::Game {

// Who the pet on the wheel is, and what it would add.
class PetCard {
 public:
  static void Show(const UIWheelView& view, uint32_t pet);
};

}  // namespace Nuvor::Game
