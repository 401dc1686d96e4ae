#pragma once

#include <array>
#include <bitset>
#include <glm/ext/vector_int2.hpp>
#include <optional>

namespace Engine {

// Finds room for rectangles in a square of cells, and gives it back. Each goes to the first place where all
// cells are free, so whatever leaves makes room for anything that fits there.
class GridPacker {
 public:
  static constexpr int side = 256;  // cells

  // None when there is no room.
  std::optional<glm::ivec2> Add(glm::ivec2 size);
  // Takes a place that Add gave for this size.
  void Remove(glm::ivec2 place, glm::ivec2 size);

  bool IsEmpty() const;

 private:
  using Row = std::bitset<side>;

  static Row Cells(int from, int count);

  std::array<Row, side> taken;
};

}  // namespace Engine
