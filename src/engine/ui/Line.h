#pragma once

#include "engine/ui/LayoutGroup.h"

namespace Engine {

// Children one after the other, each in its own size. One that is stretched across fills the line's breadth,
// within the padding and its own margins.
class Line : public LayoutGroup {
 public:
  float spacing = 0;

  Vector2 ContentSize() const override;

  static constexpr auto Fields() {
    return LayoutGroup::Fields() + FieldList(Field{"spacing", 3, &Line::spacing});
  }

 protected:
  explicit Line(int along) : along(along), across(1 - along) {}
  void Arrange() override;

 private:
  float Length() const;
  void PlaceAcross(Box& child) const;

  const int along, across;  // axes: 0 = x, 1 = y
};

// From left to right.
class Row : public Line {
 public:
  Row() : Line(0) {}
};

// From top to bottom.
class Column : public Line {
 public:
  Column() : Line(1) {}
};

}  // namespace Engine
