#pragma once

#include <cstdint>
#include <vector>

#include "engine/render/QuadList.h"

namespace Engine {

// Puts quads that are drawn alike one behind the other, so that they need fewer draw calls. No quad changes
// places with one that it touches: the picture stays the same.
class GroupedQuads {
 public:
  // Valid until the next call, and no longer than `all`.
  const QuadList& Of(const QuadList& all, Vector2 target);

 private:
  struct Kind {
    uint32_t texture;
    bool leans, hasLook;
    bool operator==(const Kind&) const = default;
  };

  uint8_t GroupFor(const Kind& kind, const QuadList::Vertex* corners);

  std::vector<Kind> groups;          // in drawing order
  std::vector<uint8_t> groupOfQuad;  // from 1
  std::vector<uint8_t> lastGroup;    // in each cell of the target; 0: none
  Vector2 target{0, 0};
  int columns = 0;
  QuadList grouped;
};

}  // namespace Engine
