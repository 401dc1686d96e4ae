/*
 * Works out cell sizes from the room inside the padding, and from them the size of a whole grid.
 */
#include "presentation/ui/GridLayoutGroupEx.h"

#include <algorithm>

namespace Nuvor::Framework {

using Engine::GridConstraint, Engine::Vector2;

Vector2 GridLayoutGroupEx::CellSize() const {
  if (!selfAdaption) return cell;
  const Vector2 room = Owner().GetBox()->Size() - Vector2(padding.x + padding.z, padding.y + padding.w);
  const float count = static_cast<float>(std::max(constraintCount, 1));
  const float shape = subCell.y > 0 ? subCell.x / subCell.y : 1;
  if (constraint == GridConstraint::Columns) {
    // A room of 300 with 3 columns and a spacing of 10 gives 300 / 3 - 10 = 90; a sub-cell of 2 by
    // 1 makes that 90 by 45.
    const float width = room.x / count - spacing.x;
    return {width, shape > 0 ? width / shape : width};
  }
  if (constraint == GridConstraint::Rows) {
    const float height = room.y / count - spacing.y;
    return {height * shape, height};
  }
  return subCell;
}

Vector2 GridLayoutGroupEx::GetSize(int row, int col) const {
  // Cells have one gap fewer than their number, so one spacing is taken off again.
  return (CellSize() + spacing) * Vector2(col, row) - spacing +
         Vector2(padding.x + padding.z, padding.y + padding.w);
}

}  // namespace Nuvor::Framework
