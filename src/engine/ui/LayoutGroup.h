#pragma once

#include "engine/scene/Alignment.h"
#include "engine/ui/Layout.h"

namespace Engine {

// Places the children that are switched on. Others, and those with an enabled Exempt, stay where they are.
// Switched off, all keep their places.
class LayoutGroup : public Layout {
 public:
  Vector4 padding{0, 0, 0, 0};  // left, top, right, bottom
  Alignment align = Alignment::TopLeft;

  // What the children take, padding included.
  virtual Vector2 ContentSize() const = 0;

  static constexpr auto Fields() {
    return FieldList(Field{"padding", 1, &LayoutGroup::padding}, Field{"align", 2, &LayoutGroup::align});
  }

 protected:
  // Calls `visit(box)` for each child that is to be placed, in order.
  template <class Visit>
  void ForEachPlaced(Visit&& visit) const {
    for (const auto& child : Owner().ChildList()) {
      if (IsPlaced(*child)) visit(*child->GetBox());
    }
  }
  int CountPlaced() const;

  // Where the first of a row of things begins that are `length` long together, from the left (axis 0) or the
  // top edge (axis 1).
  float Start(int axis, float length) const;

  // Hangs a child on the left (axis 0) or top edge (axis 1), so far from it and so long.
  static void Place(Box& child, int axis, float distance, float length);

 private:
  static bool IsPlaced(const Object& child);
};

}  // namespace Engine
