#pragma once

#include <cstdint>

#include "engine/base/FunctionRef.h"
#include "engine/base/Vector.h"

namespace Engine {

// A rectangle of texture that a quad shows. Coordinates run from 0 to 1 over the whole texture, y down.
struct Region {
  uint32_t texture = 0;  // OpenGL's name of one of its own; 0: the array that Textures fills
  float layer = 0;
  Vector2 low{0, 0}, high{1, 1};
  Vector2 solidLow{0, 0}, solidHigh{0, 0};  // the part of the texture through which nothing shows
};

// Pixels in memory: rows from the top, four bytes each, premultiplied.
struct Pixels {
  const uint8_t* bytes = nullptr;
  int width = 0, height = 0;
};

// Names a picture that was placed in the array.
using PatchId = uint32_t;

// Places pictures and letters in the layers of one texture array, so that almost everything is drawn
// together. When it is full, what is not shown leaves.
class Textures {
 public:
  // Copies the pixels. 0 when the picture is larger than a layer.
  static PatchId Place(const Pixels& picture);
  // The same with rows that are asked for one after the other, from the top. What that throws goes on.
  using NextRow = FunctionRef<const void*()>;
  static PatchId Place(int width, int height, NextRow nextRow);

  // Where the picture lies now; null when it had to leave: then place it again. Marks it as used in this
  // frame. Valid until the next call of Place.
  static const Region* Use(PatchId patch);

  // Also takes 0 and what has left already.
  static void Remove(PatchId patch);

  // A place that is white all over.
  static const Region& White();

  static constexpr int layerSize = 2048;
  static constexpr int levelCount = 4;

  // --- For the device

  // OpenGL's name; 0 as long as nothing was placed.
  static uint32_t Array();
  static void NextFrame();
  // Forgets everything; all patches have left.
  static void Clear();
};

}  // namespace Engine
