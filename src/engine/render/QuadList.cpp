/*
 * Gathers quads in flat arrays, four vertices for each texture entry, and groups them into draw
 * calls later. Batches carries on from where it stopped, so quads may still be added after a call;
 * Clear must drop the batches with the rest. Cover notes which stretches of the list hide what
 * came before.
 */
#include "engine/render/QuadList.h"

#include <cmath>
#include <glm/common.hpp>

namespace Engine {
namespace {

// Pixels that take as much longer with looks as a draw call costs.
constexpr float worthADrawCall = 60'000;

// Whether two rectangles are one together.
bool Join(const Rectangle& one, const Rectangle& other) {
  const auto alongside = [&](int axis) {
    return one.low[axis] == other.low[axis] && one.high[axis] == other.high[axis];
  };
  const auto touching = [&](int axis) {
    return one.high[axis] == other.low[axis] || one.low[axis] == other.high[axis];
  };
  // Edges must match exactly: 0 to 10 and 10 to 30 at the same height join. Across a gap, the
  // common bounds would claim pixels that neither covers.
  return (alongside(0) && touching(1)) || (alongside(1) && touching(0));
}

}  // namespace

void QuadList::Clear() {
  vertices.clear();
  textures.clear();
  coverings.clear();
  batches.clear();
}

std::span<QuadList::Vertex, 4> QuadList::Add(uint32_t texture) {
  textures.push_back(texture);
  vertices.resize(vertices.size() + 4);
  // Points into the vector, so it holds only until the next Add or Clear.
  return std::span(vertices).last<4>();
}

void QuadList::Add(uint32_t texture, std::span<const Vertex, 4> corners) {
  vertices.insert(vertices.end(), corners.begin(), corners.end());
  textures.push_back(texture);
}

void QuadList::Add(const QuadList& other, uint32_t firstQuad, uint32_t quadCount) {
  const auto corners = other.Vertices().subspan(firstQuad * size_t{4}, quadCount * size_t{4});
  const auto shown = other.Textures().subspan(firstQuad, quadCount);
  vertices.insert(vertices.end(), corners.begin(), corners.end());
  textures.insert(textures.end(), shown.begin(), shown.end());
}

std::span<const QuadList::Batch> QuadList::Batches() const {
  const uint32_t known = batches.empty() ? 0 : batches.back().firstQuad + batches.back().quadCount;
  for (uint32_t quad = known; quad < textures.size(); ++quad) ExtendBatches(quad);
  return batches;
}

void QuadList::ExtendBatches(uint32_t quad) const {
  const Vertex& corner = vertices[quad * size_t{4}];
  const uint32_t texture = textures[quad];
  const auto start = [&](bool hasLooks, uint32_t first) {
    batches.push_back({texture, corner.Leans(), hasLooks, first, quad + 1 - first});
  };
  if (batches.empty() || batches.back().texture != texture || batches.back().leans != corner.Leans()) {
    start(corner.HasLook(), quad);
  } else {
    ++batches.back().quadCount;
  }

  Batch& batch = batches.back();
  if (corner.HasLook()) {
    // Plain quads before this one keep a batch of their own if they are large enough; otherwise
    // the whole batch is drawn with looks.
    float plainArea = 0;
    for (uint32_t plain = batch.firstQuad; !batch.hasLooks && plain < quad; ++plain) plainArea += Area(plain);
    if (plainArea >= worthADrawCall) {
      --batch.quadCount;
      start(true, quad);
    }
    batches.back().hasLooks = true;
    lastLook = quad;
    areaSince = 0;
  } else if (batch.hasLooks && (areaSince += Area(quad)) >= worthADrawCall) {
    // With the last look at quad 4 and the area reached at quad 7, the old batch ends with 4 and
    // the new one holds 5 to 7.
    batch.quadCount = lastLook + 1 - batch.firstQuad;
    start(false, lastLook + 1);
  }
}

float QuadList::Area(uint32_t quad) const {
  const Vertex* const corners = &vertices[quad * size_t{4}];
  const Vector2 across = corners[2].position - corners[0].position;
  const Vector2 over = corners[3].position - corners[1].position;
  // Half the cross product of the diagonals, which serves turned quads too: 10 by 10 gives |-100 -
  // 100| / 2 = 100.
  return std::abs(across.x * over.y - across.y * over.x) / 2;
}

// The pieces of a stretched picture cover as much together as it does: no seam shows through.
void QuadList::Cover(Rectangle part) {
  constexpr uint32_t mostPieces = 9;
  const auto end = static_cast<uint32_t>(QuadCount());
  // Needs a quad in the list. When pieces come row by row, the third of the second row completes
  // that row, and the next round joins it to the first.
  uint32_t firstQuad = end - 1;
  while (!coverings.empty() && end - coverings.back().firstQuad <= mostPieces &&
         Join(coverings.back().part, part)) {
    part.low = glm::min(part.low, coverings.back().part.low);
    part.high = glm::max(part.high, coverings.back().part.high);
    firstQuad = coverings.back().firstQuad;
    coverings.pop_back();
  }
  coverings.push_back({part, firstQuad});
}

}  // namespace Engine
