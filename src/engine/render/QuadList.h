#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Vector.h"

namespace Engine {

// All quads of one picture in drawing order, as the device takes them. Neighbours that need no texture of
// their own share one draw call.
class QuadList {
 public:
  struct Vertex {
    Vector2 position;      // pixels of the target, from its lower left corner
    Vector2 texturePoint;  // 0 to 1
    float layer;
    uint32_t color;     // premultiplied, 8 bits each
    uint32_t emission;  // red, green, blue in 10 bits each, brightestEmission at most
    uint8_t group;      // which texture array, 0 or 255
    uint8_t grey;       // 255: without colours
    uint8_t flat;       // 255: only the form, in white
    uint8_t unused = 0;
  };
  static constexpr float brightestEmission = 8;

  struct Batch {
    uint32_t texture;  // one of its own, or sharedTextures
    uint32_t firstQuad, quadCount;
  };
  static constexpr uint32_t sharedTextures = 0;

  void Clear();

  // Room for the four corners of a quad, clockwise from the lower left. Valid until the next one is added.
  Vertex* Add(uint32_t texture);

  std::span<const Vertex> Vertices() const { return vertices; }
  std::span<const Batch> Batches() const { return batches; }
  int QuadCount() const { return static_cast<int>(vertices.size() / 4); }

 private:
  std::vector<Vertex> vertices;
  std::vector<Batch> batches;
};

}  // namespace Engine
