#pragma once

#include "engine/base/FunctionRef.h"
#include "engine/scene/Object.h"

namespace Engine {

// Finds the elements under a pixel that take the pointer: enabled graphics with `hit`, within their
// viewports.
class HitTest {
 public:
  // Calls `visit` for each, frontmost first: canvases of the screen by order, then those of the world. It
  // says whether to go on, and must leave the tree as it is.
  static void Walk(Vector2 pixel, FunctionRef<bool(Object&)> visit);

  // The frontmost one; null when there is none.
  static Object* First(Vector2 pixel);

  // Whether a tap on its middle would get to this element, or a part of it.
  static bool Reaches(const Object& element);
};

}  // namespace Engine
