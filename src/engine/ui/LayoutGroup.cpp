/*
 * Holds what layout groups share: which children count, where a row of them starts and how one is
 * pinned to an edge.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/ui/Exempt.h"

namespace Engine {

bool LayoutGroup::IsPlaced(const Object& child) {
  if (!child.GetBox() || !child.IsSwitchedOn()) return false;
  const Ref<Exempt> exempt = child.Get<Exempt>();
  return !exempt || !exempt->IsEnabled();
}

int LayoutGroup::CountPlaced() const {
  int count = 0;
  ForEachPlaced([&](const Box&) { ++count; });
  return count;
}

float LayoutGroup::Start(int axis, float length) const {
  // Padding is left, top, right, bottom, so axis and axis + 2 are opposite edges.
  const float room = Owner().GetBox()->Size()[axis] - padding[axis] - padding[axis + 2];
  return padding[axis] + (room - length) * RoomBefore(align)[axis];
}

void LayoutGroup::Place(Box& child, int axis, float distance, float length) {
  Vector2 low = child.AnchorLow(), high = child.AnchorHigh(), position = child.Position();
  // Height counts upwards: 0 is the left edge, but 1 the top.
  low[axis] = high[axis] = static_cast<float>(axis);
  child.SetAnchors(low, high);
  const float pivot = child.Pivot()[axis];
  if (axis == 0) {
    child.SetWidth(length);
    position.x = distance + pivot * length;
  } else {
    child.SetHeight(length);
    // 10 below the top, 40 long, pivot 0.5: -10 - 20 = -30.
    position.y = -distance - (1 - pivot) * length;
  }
  child.SetPosition(position);
}

}  // namespace Engine
