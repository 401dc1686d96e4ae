#include "engine/render/QuadList.h"

namespace Engine {

void QuadList::Clear() {
  vertices.clear();
  batches.clear();
}

QuadList::Vertex* QuadList::Add(uint32_t texture) {
  if (batches.empty() || batches.back().texture != texture) {
    batches.push_back({texture, static_cast<uint32_t>(vertices.size() / 4), 0});
  }
  ++batches.back().quadCount;
  vertices.resize(vertices.size() + 4);
  return &vertices[vertices.size() - 4];
}

}  // namespace Engine
