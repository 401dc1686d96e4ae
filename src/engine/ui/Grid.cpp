/*
 * Places children in equal cells, row after row, from a chosen corner. ShapeNow settles columns
 * and rows, SizeOf turns them into an extent, and both ContentSize and Arrange build on these two,
 * so the reported size matches the placing.
 */
#include "engine/ui/Grid.h"

#include <algorithm>
#include <glm/common.hpp>

namespace Engine {
namespace {

constexpr float tolerance = 0.001f;  // for widths that hold exactly so many cells

// Rounds up: 7 children by 3 make 3 rows.
int DivideUp(int count, int by) { return (count + by - 1) / by; }

}  // namespace

Grid::Shape Grid::ShapeNow() const {
  const int count = CountPlaced();
  int columns = std::max(constraintCount, 1);
  // For a wanted number of rows, the columns follow: 7 children in 3 rows need 3 columns. At least
  // one, as the count is divided by it below.
  if (constraint == GridConstraint::Rows) columns = std::max(DivideUp(count, columns), 1);
  if (constraint == GridConstraint::None) {
    // The last cell has no gap behind it, so one spacing is added: a width of 320 with cells of
    // 100 and gaps of 10 gives 330 / 110 = 3 columns.
    const float room = Owner().GetBox()->Size().x - padding.x - padding.z + spacing.x + tolerance;
    const float step = std::max(CellSize().x + spacing.x, 1.0f);
    // Clamped before the cast, so that a huge width cannot overflow the integer.
    columns = static_cast<int>(std::clamp(room / step, 1.0f, 1000.0f));
  }
  // A row that is not full counts only its real cells; without children both numbers are 0.
  return {std::min(columns, count), DivideUp(count, columns)};
}

Vector2 Grid::SizeOf(Shape shape) const {
  const Vector2 count(shape.columns, shape.rows);
  // Without children this would be minus one spacing, so it is held at 0.
  return glm::max(count * (CellSize() + spacing) - spacing, Vector2(0));
}

Vector2 Grid::ContentSize() const {
  Vector2 size = SizeOf(ShapeNow()) + Vector2(padding.x + padding.z, padding.y + padding.w);
  // Here the columns come from the width, so it is returned unchanged instead of following from
  // them.
  if (constraint == GridConstraint::None) size.x = Owner().GetBox()->Size().x;
  return size;
}

void Grid::Arrange() {
  const Shape shape = ShapeNow();
  const Vector2 size = SizeOf(shape), cellSize = CellSize(), step = cellSize + spacing;
  const Vector2 start(Start(0, size.x), Start(1, size.y));
  const bool fromRight = corner == GridCorner::TopRight || corner == GridCorner::BottomRight;
  const bool fromBottom = corner == GridCorner::BottomLeft || corner == GridCorner::BottomRight;
  int index = 0;
  ForEachPlaced([&](Box& child) {
    // Columns are 0 only without children, and then nothing is divided here.
    const int column = index % shape.columns, row = index / shape.columns;
    ++index;
    // Counted from the far side, the index is mirrored: of 3 columns, the first becomes 2.
    const Vector2 place(fromRight ? shape.columns - 1 - column : column,
                        fromBottom ? shape.rows - 1 - row : row);
    for (const int axis : {0, 1}) Place(child, axis, start[axis] + step[axis] * place[axis], cellSize[axis]);
  });
}

}  // namespace Engine
