#pragma once

#include "engine/base/Vector.h"

namespace Engine {

// Tells the areas of the world that they are pressed. Whether the interface lies over them is for the game to
// ask.
class AreaPicker {
 public:
  // The nearest area under the pixel, through the frontmost camera that shows one.
  static void Press(Vector2 pixel);
  // The pressed area hears of it, wherever the pointer is by now.
  static void Release(Vector2 pixel);
};

}  // namespace Engine
