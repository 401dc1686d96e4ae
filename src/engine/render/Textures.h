#pragma once

#include <cstdint>

#include "engine/base/Vector.h"

namespace Engine {

// A rectangle of texture that a quad shows. Coordinates run from 0 to 1 over the whole texture, y down.
struct Region {
  uint32_t texture = 0;  // as Textures gives it; the same value = drawn together
  float layer = 0;
  Vector2 low{0, 0}, high{1, 1};
};

// Pixels in memory: rows from the top, four bytes each, premultiplied.
struct Pixels {
  const uint8_t* bytes = nullptr;
  int width = 0, height = 0;
};

// The two texture arrays that almost everything is drawn from.
enum class TextureGroup {
  Scene,      // with smaller levels, because the camera zooms
  Interface,  // drawn at its true size; glyphs, too
};

// Names a picture that was placed in an array.
using PatchId = uint32_t;

// Places pictures in the layers of the arrays. When an array is full, what was used least recently leaves.
class Textures {
 public:
  // Copies the pixels. 0 when the picture is larger than a layer. `levels` smaller versions may follow the
  // first; what is missing is computed.
  static PatchId Place(TextureGroup group, const Pixels* levels, int levelCount);

  // Where the picture lies now; null when it had to leave: then place it again. Marks it as used in this
  // frame. Valid until the next call of Place.
  static const Region* Use(PatchId patch);

  // Also takes 0 and what has left already.
  static void Remove(PatchId patch);

  // A place that is white all over.
  static const Region& White();

  // How many layers a group may fill before pictures leave; one takes 16 MB. A single frame that shows more
  // than that still gets it all.
  static void SetLayerLimit(TextureGroup group, int layers);

  static constexpr int layerSize = 2048;

  // --- For the painter and the device

  static constexpr uint32_t IdOf(TextureGroup group) { return firstShared + static_cast<uint32_t>(group); }
  static constexpr bool IsShared(uint32_t texture) { return texture >= firstShared; }
  // OpenGL's name; 0 as long as the group is empty.
  static uint32_t ArrayOf(TextureGroup group);
  static void NextFrame();
  // Forgets everything; all patches have left.
  static void Clear();

 private:
  static constexpr uint32_t firstShared = 0xfffffffe;
};

}  // namespace Engine
