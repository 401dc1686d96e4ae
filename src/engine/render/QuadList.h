#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/scene/Box.h"

namespace Engine {

// All quads of one picture in drawing order, as the device takes them. Everything on the shared textures
// could go in one draw call; large parts without looks get their own, because they are shaded in half the
// time.
class QuadList {
 public:
  struct Vertex {
    Vector2 position;      // pixels of the target, from its lower left corner
    float depth = 1;       // how far away the corner is: what leans away shows its texture right by it
    Vector2 texturePoint;  // 0 to 1
    uint32_t color;        // premultiplied, 8 bits each
    uint32_t emission;     // red, green, blue in 10 bits each, brightestEmission at most
    uint8_t grey;          // 255: without colours
    uint8_t flat;          // 255: only the form, in white
    uint8_t layer;         // of the shared textures
    uint8_t level;         // and of their smaller ones; what leans away finds it anew for each pixel

    bool HasLook() const { return emission || grey || flat; }
    bool Leans() const { return depth != 1; }
  };
  static constexpr float brightestEmission = 8;

  struct Batch {
    uint32_t texture;  // OpenGL's name of one of its own, or sharedTextures
    bool leans, hasLooks;
    uint32_t firstQuad, quadCount;
  };
  static constexpr uint32_t sharedTextures = 0;

  void Clear();

  // Adds a quad. Its corners, clockwise from the lower left, are to be filled in.
  std::span<Vertex, 4> Add(uint32_t texture);
  void Add(uint32_t texture, std::span<const Vertex, 4> corners);
  // Adds some of another list.
  void Add(const QuadList& other, uint32_t firstQuad, uint32_t quadCount);

  // Through this part of the target, in pixels, nothing behind the quad added last shows.
  void Cover(Rectangle part);
  static constexpr float rounding = 1 / 128.0f;  // pixels by which the device may miss an edge

  // The quads from `firstQuad` on hide what lies before it in the list.
  struct Covering {
    Rectangle part;
    uint32_t firstQuad;
  };

  std::span<const Covering> Coverings() const { return coverings; }
  std::span<const Vertex> Vertices() const { return vertices; }
  std::span<const uint32_t> Textures() const { return textures; }  // one for each quad
  int QuadCount() const { return static_cast<int>(textures.size()); }

  // One for each draw call. Worked out when somebody asks: of most lists only a part is drawn.
  std::span<const Batch> Batches() const;

 private:
  void ExtendBatches(uint32_t quad) const;
  float Area(uint32_t quad) const;

  std::vector<Vertex> vertices;
  std::vector<uint32_t> textures;
  std::vector<Covering> coverings;
  mutable std::vector<Batch> batches;
  mutable uint32_t lastLook = 0;  // the last quad with a look, and how many pixels came since without
  mutable float areaSince = 0;
};

}  // namespace Engine
