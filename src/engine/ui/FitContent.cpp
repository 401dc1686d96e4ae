/*
 * Sizes an element to its layout group or else its graphic, the width before the height because
 * the height of wrapped text depends on it.
 */
#include "engine/ui/FitContent.h"

#include <algorithm>
#include <limits>

#include "engine/text/Label.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

Vector2 FitContent::Wanted(float room) const {
  if (const Ref<LayoutGroup> group = Owner().Get<LayoutGroup>()) return group->ContentSize();
  const Ref<Graphic> graphic = Owner().Get<Graphic>();
  return graphic ? graphic->PreferredSize(room) : Vector2(0);
}

float FitContent::WantedWidth(float limit) const {
  const Ref<Label> text = Owner().Get<Label>();
  return text && text->Wraps() ? text->BalancedWidth(limit) : Wanted(limit).x;
}

void FitContent::Arrange() {
  Box& box = *Owner().GetBox();
  // Equal anchors mean that the axis is not stretched; only then may its size be set here.
  const bool freeWidth = box.AnchorLow().x == box.AnchorHigh().x;
  const bool freeHeight = box.AnchorLow().y == box.AnchorHigh().y;
  const float limit = widest > 0 ? widest : std::numeric_limits<float>::max();
  if (width && freeWidth) box.SetWidth(std::min(WantedWidth(limit), limit));
  // Reads the width again after it may have been set above, so text is measured for the room it
  // really gets.
  if (height && freeHeight) box.SetHeight(Wanted(box.Size().x).y);
}

}  // namespace Engine
