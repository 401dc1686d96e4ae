#pragma once

#include "engine/ui/LayoutGroup.h"

namespace Engine {

enum class GridConstraint { None = 0, Columns = 1, Rows = 2 };
constexpr auto NamesOf(GridConstraint) {
  return Names<GridConstraint>(
      {{"none", GridConstraint::None}, {"columns", GridConstraint::Columns}, {"rows", GridConstraint::Rows}});
}

enum class GridCorner { TopLeft, TopRight, BottomLeft, BottomRight };
constexpr auto NamesOf(GridCorner) {
  return Names<GridCorner>({{"topLeft", GridCorner::TopLeft},
                            {"topRight", GridCorner::TopRight},
                            {"bottomLeft", GridCorner::BottomLeft},
                            {"bottomRight", GridCorner::BottomRight}});
}

// Gives all children one size and fills row after row.
class Grid : public LayoutGroup {
 public:
  Vector2 cell{100, 100}, spacing{0, 0};
  GridCorner corner = GridCorner::TopLeft;  // where the first child lies
  // Without one, as many columns as the width has room for; such a grid never fits its width to the content.
  GridConstraint constraint = GridConstraint::None;
  int32_t constraintCount = 1;

  virtual Vector2 CellSize() const { return cell; }
  Vector2 ContentSize() const override;

  static constexpr auto Fields() {
    return LayoutGroup::Fields() +
           FieldList(Field{"cell", 3, &Grid::cell}, Field{"spacing", 4, &Grid::spacing},
                     Field{"corner", 5, &Grid::corner}, Field{"constraint", 6, &Grid::constraint},
                     Field{"constraintCount", 7, &Grid::constraintCount});
  }

 protected:
  void Arrange() override;

 private:
  struct Shape {
    int columns, rows;
  };
  Shape ShapeNow() const;
  Vector2 SizeOf(Shape shape) const;  // without padding
};

}  // namespace Engine
