#pragma once

#include "engine/ui/Grid.h"

namespace Nuvor::Framework {

// A grid whose cells fill its columns or rows, and keep the shape of its sub-cell.
class GridLayoutGroupEx final : public Engine::Grid {
 public:
  Engine::Vector2 subCell{1, 1};  // also the size of the cells of a grid without a constraint
  bool selfAdaption = true;       // false: they keep the size `cell`

  // What so many cells take, padding included.
  Engine::Vector2 GetSize(int row, int col) const;

  Engine::Vector2 CellSize() const override;

  static constexpr auto Fields() {
    return Grid::Fields() +
           Engine::FieldList(Engine::Field{"subCell", 20, &GridLayoutGroupEx::subCell},
                             Engine::Field{"selfAdaption", 21, &GridLayoutGroupEx::selfAdaption});
  }
};

}  // namespace Nuvor::Framework
