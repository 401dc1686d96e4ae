#include "engine/render/QuadList.h"

#include <cmath>

namespace Engine {
namespace {

// Pixels that take as much longer with looks as a draw call costs.
constexpr float worthADrawCall = 60'000;

}  // namespace

void QuadList::Clear() {
  vertices.clear();
  batches.clear();
}

void QuadList::Add(uint32_t texture, const Vertex (&corners)[4]) {
  const Vector2 across = corners[2].position - corners[0].position;
  const Vector2 over = corners[3].position - corners[1].position;
  ExtendBatch(texture, corners[0].HasLook(), std::abs(across.x * over.y - across.y * over.x) / 2);
  vertices.insert(vertices.end(), std::begin(corners), std::end(corners));
}

void QuadList::ExtendBatch(uint32_t texture, bool hasLook, float area) {
  const auto quad = static_cast<uint32_t>(vertices.size() / 4);
  const auto start = [&](bool hasLooks, uint32_t first) {
    batches.push_back({texture, hasLooks, first, quad + 1 - first});
  };
  if (batches.empty() || batches.back().texture != texture) {
    plainFrom = quad;
    plainArea = 0;
    start(hasLook, quad);
  } else {
    ++batches.back().quadCount;
  }

  if (hasLook) {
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

}  // namespace Engine
