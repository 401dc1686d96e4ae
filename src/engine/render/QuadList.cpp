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
  return (alongside(0) && touching(1)) || (alongside(1) && touching(0));
}

}  // namespace

void QuadList::Clear() {
  vertices.clear();
  batches.clear();
  coverings.clear();
}

void QuadList::Add(uint32_t texture, std::span<const Vertex, 4> corners) {
  const Vector2 across = corners[2].position - corners[0].position;
  const Vector2 over = corners[3].position - corners[1].position;
  ExtendBatch(texture, corners[0], std::abs(across.x * over.y - across.y * over.x) / 2);
  vertices.insert(vertices.end(), corners.begin(), corners.end());
}

void QuadList::ExtendBatch(uint32_t texture, const Vertex& corner, float area) {
  const auto quad = static_cast<uint32_t>(vertices.size() / 4);
  const bool leans = corner.Leans();
  const auto start = [&](bool hasLooks, uint32_t first) {
    batches.push_back({texture, leans, hasLooks, first, quad + 1 - first});
  };
  if (batches.empty() || batches.back().texture != texture || batches.back().leans != leans) {
    plainFrom = quad;
    plainArea = 0;
    start(corner.HasLook(), quad);
  } else {
    ++batches.back().quadCount;
  }

  if (corner.HasLook()) {
    if (!batches.back().hasLooks && plainArea >= worthADrawCall) {
      --batches.back().quadCount;
      start(true, quad);
    }
    batches.back().hasLooks = true;
    plainFrom = quad + 1;
    plainArea = 0;
    return;
  }
  plainArea += area;
  if (batches.back().hasLooks && plainArea >= worthADrawCall) {
    batches.back().quadCount = plainFrom - batches.back().firstQuad;
    start(false, plainFrom);
  }
}

// The pieces of a stretched picture cover as much together as it does: no seam shows through.
void QuadList::Cover(Rectangle part) {
  constexpr uint32_t mostPieces = 9;
  const auto end = static_cast<uint32_t>(QuadCount());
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
