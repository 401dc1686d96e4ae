/*
 * Lines children up along one axis and aligns or stretches them on the other. Arrange and
 * ContentSize share Length, so the measured size agrees with what is placed.
 */
#include "engine/ui/Line.h"

#include <algorithm>

namespace Engine {
namespace {

bool IsStretched(const Box& box, int axis) { return box.AnchorLow()[axis] != box.AnchorHigh()[axis]; }

}  // namespace

float Line::Length() const {
  float length = 0;
  int count = 0;
  ForEachPlaced([&](const Box& child) {
    length += child.Size()[along];
    ++count;
  });
  // Three children have two gaps; without any, max keeps this from going below zero.
  return length + spacing * static_cast<float>(std::max(count - 1, 0));
}

Vector2 Line::ContentSize() const {
  float breadth = 0;
  ForEachPlaced([&](const Box& child) {
    // The breadth of a stretched child follows from the line's own, which would feed back into the
    // result here.
    if (!IsStretched(child, across)) breadth = std::max(breadth, child.Size()[across]);
  });
  Vector2 size(padding.x + padding.z, padding.y + padding.w);
  size[along] += Length();
  size[across] += breadth;
  return size;
}

void Line::Arrange() {
  float next = Start(along, Length());
  ForEachPlaced([&](Box& child) {
    // Read before Place, which moves the anchors together.
    const float length = child.Size()[along];
    Place(child, along, next, length);
    PlaceAcross(child);
    next += length + spacing;
  });
}

void Line::PlaceAcross(Box& child) const {
  if (!IsStretched(child, across)) {
    const float breadth = child.Size()[across];
    Place(child, across, Start(across, breadth), breadth);
    return;
  }
  // Its offsets are inwards to the right and up, so the padding at the far edges counts backwards.
  Vector2 low = child.Position() - child.ExtraSize() * child.Pivot(), high = low + child.ExtraSize();
  const float near = across == 0 ? padding.x : padding.w, far = across == 0 ? padding.z : padding.y;
  // Padding is the least margin: with 10, an offset of 4 becomes 10, and one of 15 stays.
  low[across] = std::max(low[across], near);
  high[across] = std::min(high[across], -far);
  child.SetOffsets(low, high);
}

}  // namespace Engine
