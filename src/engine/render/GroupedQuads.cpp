/*
 * Sorts quads into numbered groups of one kind and writes them out group by group. Of walks the
 * quads in drawing order, and GroupFor gives each a number that is no lower than those already in
 * the cells it covers. Where grouping doesn't pay, the list that came in is returned itself.
 */
#include "engine/render/GroupedQuads.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>

namespace Engine {
namespace {

// Fewer draw calls than these aren't worth the work.
constexpr size_t fewCalls = 3;
// More groups than these aren't worth it either.
constexpr size_t mostGroups = 32;

constexpr float cell = 12;  // pixels

}  // namespace

const QuadList& GroupedQuads::Of(const QuadList& all, Vector2 size) {
  if (all.Batches().size() <= fewCalls) return all;
  target = size;
  columns = static_cast<int>(std::ceil(target.x / cell));
  lastGroup.assign(static_cast<size_t>(columns) * static_cast<size_t>(std::ceil(target.y / cell)), 0);
  groups.clear();
  groupOfQuad.clear();
  for (size_t quad = 0; quad < all.Textures().size(); ++quad) {
    const QuadList::Vertex* const corners = &all.Vertices()[quad * 4];
    groupOfQuad.push_back(GroupFor({all.Textures()[quad], corners->Leans(), corners->HasLook()}, corners));
    if (groups.size() > mostGroups) return all;
  }

  grouped.Clear();
  // Quads of one group keep their order, so those that overlap within it still lie right.
  for (size_t group = 1; group <= groups.size(); ++group) {
    for (uint32_t quad = 0; quad < groupOfQuad.size(); ++quad) {
      if (groupOfQuad[quad] == group) grouped.Add(all, quad, 1);
    }
  }
  return grouped.Batches().size() < all.Batches().size() ? grouped : all;
}

// The first one of its kind that isn't drawn before anything below the quad.
uint8_t GroupedQuads::GroupFor(const Kind& kind, const QuadList::Vertex* corners) {
  Vector2 low = corners[0].position, high = low;
  for (int i = 1; i < 4; ++i) {
    low = glm::min(low, corners[i].position);
    high = glm::max(high, corners[i].position);
  }
  // Rounded outwards to whole cells, so quads that merely share a cell count as touching. What
  // lies outside the target is cut off and takes part in no comparison.
  low = glm::floor(glm::clamp(low, Vector2(0), target) / cell);
  high = glm::ceil(glm::clamp(high, Vector2(0), target) / cell);
  const auto width = static_cast<size_t>(high.x - low.x);
  const auto forEachRow = [&](auto&& action) {
    uint8_t* row = lastGroup.data() + static_cast<size_t>(low.y) * columns + static_cast<size_t>(low.x);
    for (float y = low.y; y < high.y; ++y, row += columns) action(row);
  };

  // The same group as below is allowed. With kind A in group 1 and B over it in group 2, another A
  // over B starts its search at 2 and opens group 3, while an A that touches nothing joins group
  // 1.
  uint8_t below = 1;
  forEachRow([&](const uint8_t* row) {
    for (size_t x = 0; x < width; ++x) below = std::max(below, row[x]);
  });
  const auto found = std::find(groups.begin() + (below - 1), groups.end(), kind);
  const auto group = static_cast<uint8_t>(found - groups.begin() + 1);
  if (found == groups.end()) groups.push_back(kind);
  // The new number is at least as high as any it replaces, so one number for each cell is enough.
  forEachRow([&](uint8_t* row) { std::fill_n(row, width, group); });
  return group;
}

}  // namespace Engine
