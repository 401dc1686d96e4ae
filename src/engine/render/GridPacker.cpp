/*
 * Packs rectangles into a grid with one bit for each cell, taking the lowest row and then the
 * lowest column that fits.
 */
#include "engine/render/GridPacker.h"

#include <algorithm>

namespace Engine {
namespace {

// Where so many free cells in a row begin.
template <class Row>
Row Starts(const Row& taken, int count) {
  // A bit stays set while the cells from there on are free, over a length that doubles: for 5
  // cells it grows 1, 2, 4, 5. Shifting brings in zeros, so no run reaches over the end.
  Row starts = ~taken;
  for (int length = 1; length < count;) {
    const int more = std::min(length, count - length);
    starts &= starts >> more;
    length += more;
  }
  return starts;
}

}  // namespace

GridPacker::Row GridPacker::Cells(int from, int count) { return ~Row() >> (side - count) << from; }

std::optional<glm::ivec2> GridPacker::Add(glm::ivec2 size) {
  for (int y = 0; y + size.y <= side; ++y) {
    Row band;
    for (int below = 0; below < size.y; ++below) band |= taken[y + below];
    const Row starts = Starts(band, size.x);
    if (starts.none()) continue;
    int x = 0;
    while (!starts[x]) ++x;
    for (int below = 0; below < size.y; ++below) taken[y + below] |= Cells(x, size.x);
    return glm::ivec2(x, y);
  }
  return std::nullopt;
}

// Nothing is checked: another place or size would free cells that belong to others.
void GridPacker::Remove(glm::ivec2 place, glm::ivec2 size) {
  for (int y = place.y; y < place.y + size.y; ++y) taken[y] &= ~Cells(place.x, size.x);
}

bool GridPacker::IsEmpty() const {
  return std::ranges::all_of(taken, [](const Row& row) { return row.none(); });
}

}  // namespace Engine
