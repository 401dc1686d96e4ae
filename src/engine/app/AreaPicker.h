#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Vector.h"

namespace Engine {

class Area;

// Tells the areas of the world that they are pressed. Whether the interface lies over them is for the game to
// ask.
class AreaPicker {
 public:
  // The nearest area under the pixel, through the frontmost camera that shows one. None when there is none.
  static Ref<Area> At(Vector2 pixel);

  static void Press(Vector2 pixel);
  // The pressed area hears of it, wherever the pointer is by now.
  static void Release(Vector2 pixel);
};

}  // namespace Engine
