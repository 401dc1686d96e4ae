#pragma once

#include <cstdint>
#include <vector>

#include "engine/render/QuadList.h"

namespace Engine {

// Finds what can be seen of a picture's quads: those that lie wholly behind something solid are left out, and
// large rectangles are cut to what shows of them. The picture stays the same.
class SeenQuads {
 public:
  // Valid until the next call, and no longer than `all`.
  const QuadList& Of(const QuadList& all, Vector2 target);

 private:
  // Some whole quads, or a part of one.
  struct Piece {
    uint32_t firstQuad, wholeQuads;
    Rectangle part;
  };

  void Cover(const Rectangle& part);
  void Look(const QuadList& all, uint32_t quad);
  // Adds what shows of a quad, and tells how many pixels that are.
  float Cut(uint32_t quad, const Rectangle& bounds, uint64_t bits, int bottom, int top);
  void AddWhole(uint32_t quad);
  void AddPart(const QuadList& all, const Piece& piece);

  // The target in cells, one bit each: set where something in front covers the whole cell.
  std::vector<uint64_t> covered;
  Vector2 target{0, 0};
  float cell = 1;
  int columns = 0;

  std::vector<Piece> pieces;  // from the front
  float hidden = 0;           // pixels
  QuadList seen;
};

}  // namespace Engine
