/*
 * Leaves out quads, or parts of them, that lie behind covering ones. Of walks the list from front
 * to back and marks what the coverings hide in a grid, with one 64-bit mask per row of cells. Look
 * tests quads against it, and pieces keeps what shows until it is written out in drawing order.
 * When too little is hidden, the list passed in comes back, otherwise a member that a later call
 * may overwrite.
 */
#include "engine/render/SeenQuads.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <glm/common.hpp>
#include <ranges>

namespace Engine {
namespace {

// Hidden pixels that are worth more quads.
constexpr float worthCutting = 4'000;
// And those that are worth another list.
constexpr float worthCopying = 20'000;

// Rounded up; nothing is below 0.
int CellsUpTo(float place) {
  const int whole = static_cast<int>(place);
  return whole + (place > static_cast<float>(whole));
}

// From one column up to another, which isn't among them any more.
uint64_t Bits(int from, int to) {
  // Shifting by 64 isn't defined, so an empty range has to leave here. Bits(2, 5) sets columns 2,
  // 3 and 4.
  if (from >= to) return 0;
  return (~uint64_t{0} >> (64 - (to - from))) << from;
}

// With what is on it: a turned picture may have upright edges, too, where the screen cuts it.
bool IsUpright(const QuadList::Vertex* corners) {
  return corners[0].texturePoint.x == corners[1].texturePoint.x &&
         corners[0].texturePoint.y == corners[3].texturePoint.y &&
         corners[0].position.x == corners[1].position.x && corners[2].position.x == corners[3].position.x &&
         corners[0].position.y == corners[3].position.y && corners[1].position.y == corners[2].position.y &&
         corners[0].depth == corners[2].depth;
}

Rectangle BoundsOf(const QuadList::Vertex* corners) {
  Rectangle bounds{corners[0].position, corners[0].position};
  for (int i = 1; i < 4; ++i) {
    bounds.low = glm::min(bounds.low, corners[i].position);
    bounds.high = glm::max(bounds.high, corners[i].position);
  }
  return bounds;
}

}  // namespace

const QuadList& SeenQuads::Of(const QuadList& all, Vector2 size) {
  if (all.Coverings().empty()) return all;
  target = size;
  // Whole pixels, and never more than 64 columns: a width of 1920 gives cells of 30, a width of
  // 1000 gives cells of 16 in 63 columns.
  cell = std::ceil(target.x / 64);
  columns = static_cast<int>(std::ceil(target.x / cell));
  covered.assign(static_cast<size_t>(std::ceil(target.y / cell)), 0);
  pieces.clear();
  hidden = 0;
  size_t coverings = all.Coverings().size();
  const uint32_t front = all.Coverings().back().firstQuad;  // nothing hides what comes from here on
  for (uint32_t quad = front; quad-- > 0;) {
    // Only coverings that begin after this quad count, so the quads that make one up aren't hidden
    // by it.
    while (coverings > 0 && all.Coverings()[coverings - 1].firstQuad > quad)
      Cover(all.Coverings()[--coverings].part);
    Look(all, quad);
  }

  if (hidden < worthCopying) return all;
  seen.Clear();
  // Pieces were gathered from the front, but the list is drawn from the back.
  for (const Piece& piece : pieces | std::views::reverse) {
    piece.wholeQuads > 0 ? seen.Add(all, piece.firstQuad, piece.wholeQuads) : AddPart(all, piece);
  }
  seen.Add(all, front, static_cast<uint32_t>(all.QuadCount()) - front);
  return seen;
}

// A cell is covered when the middles of all its pixels are.
void SeenQuads::Cover(const Rectangle& part) {
  // A part may miss a cell's border by almost half a pixel: with cells of 30, one from 30.4 on
  // still covers column 1, one from 30.5 on starts with column 2.
  constexpr float half = 0.5f - QuadList::rounding;
  const Vector2 low = glm::ceil((part.low - half) / cell);
  const Vector2 high = glm::floor((part.high + half) / cell);
  const int from = std::max(static_cast<int>(low.x), 0), bottom = std::max(static_cast<int>(low.y), 0);
  // The last column may reach beyond the target, so a part that ends at the target's edge has to
  // count as filling it.
  const int to = part.high.x + half >= target.x ? columns : std::min(static_cast<int>(high.x), columns);
  const int rows = static_cast<int>(covered.size());
  const int top = part.high.y + half >= target.y ? rows : std::min(static_cast<int>(high.y), rows);
  const uint64_t bits = Bits(from, to);
  for (int row = bottom; row < top; ++row) covered[row] |= bits;
}

void SeenQuads::Look(const QuadList& all, uint32_t quad) {
  const QuadList::Vertex* const corners = &all.Vertices()[quad * size_t{4}];
  Rectangle bounds = BoundsOf(corners);
  // Keeps the columns within the mask and counts only pixels on the target.
  bounds.low = glm::clamp(bounds.low, Vector2(0), target);
  bounds.high = glm::clamp(bounds.high, Vector2(0), target);
  const Vector2 low = bounds.low / cell, high = bounds.high / cell;
  const uint64_t bits = Bits(static_cast<int>(low.x), CellsUpTo(high.x));
  const int bottom = static_cast<int>(low.y), top = CellsUpTo(high.y);
  const float area = bounds.Size().x * bounds.Size().y;
  int row = bottom;
  while (row < top && (bits & ~covered[row]) == 0) ++row;
  if (row >= top) {
    hidden += area;
    return;
  }

  if (area >= worthCutting && IsUpright(corners)) {
    uint64_t met = 0;
    for (row = bottom; row < top; ++row) met |= bits & covered[row];
    const size_t before = pieces.size();
    const float hiddenHere = met ? area - Cut(quad, bounds, bits, bottom, top) : 0;
    if (hiddenHere >= worthCutting) {
      hidden += hiddenHere;
      return;
    }
    // Too little gained: takes back the pieces that Cut added, and the quad goes in whole.
    pieces.resize(before);
  }
  AddWhole(quad);
}

// They come from the front, one after the other.
void SeenQuads::AddWhole(uint32_t quad) {
  // Runs grow downwards: quad 7 turns {8, 0} into {7, 1}, and quad 6 turns that into {6, 2}. A cut
  // piece ends the run.
  if (pieces.empty() || pieces.back().wholeQuads == 0 || pieces.back().firstQuad != quad + 1)
    pieces.push_back({quad + 1, 0, {}});
  --pieces.back().firstQuad;
  ++pieces.back().wholeQuads;
}

// Rows of cells that show the same go together.
float SeenQuads::Cut(uint32_t quad, const Rectangle& bounds, uint64_t bits, int bottom, int top) {
  float area = 0;
  for (int row = bottom, next; row < top; row = next) {
    uint64_t shown = bits & ~covered[row];
    for (next = row + 1; next < top && (bits & ~covered[next]) == shown;) ++next;
    while (shown) {
      // Each run of set bits becomes one part: 0b1101110 gives columns 1 to 3, then 5 and 6.
      const int from = std::countr_zero(shown), to = from + std::countr_one(shown >> from);
      shown &= ~Bits(from, to);
      const Rectangle part{glm::max(bounds.low, Vector2(from, row) * cell),
                           glm::min(bounds.high, Vector2(to, next) * cell)};
      area += part.Size().x * part.Size().y;
      pieces.push_back({quad, 0, part});
    }
  }
  return area;
}

void SeenQuads::AddPart(const QuadList& all, const Piece& piece) {
  const auto whole = all.Vertices().subspan(piece.firstQuad * size_t{4}).first<4>();
  const QuadList::Vertex &from = whole[0], &to = whole[2];
  // Only upright quads with an area of at least worthCutting get here, so neither side is 0. Where
  // x runs from 100 to 300 and the texture from 0 to 0.5, a cut at 200 shows 0.25.
  const Vector2 perPixel = (to.texturePoint - from.texturePoint) / (to.position - from.position);
  QuadList::Vertex corners[4];
  std::ranges::copy(whole, corners);
  for (QuadList::Vertex& corner : corners) {
    corner.position = glm::clamp(corner.position, piece.part.low, piece.part.high);
    corner.texturePoint = from.texturePoint + (corner.position - from.position) * perPixel;
  }
  seen.Add(all.Textures()[piece.firstQuad], corners);
}

}  // namespace Engine
