#include "engine/ui/FitContent.h"

#include <algorithm>
#include <limits>

#include "engine/render/Graphic.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

Vector2 FitContent::Wanted(float room) const {
  if (const Ref<LayoutGroup> group = Owner().Get<LayoutGroup>()) return group->ContentSize();
  const Ref<Graphic> graphic = Owner().Get<Graphic>();
  return graphic ? graphic->PreferredSize(room) : Vector2(0);
}

void FitContent::Arrange() {
  Box& box = *Owner().GetBox();
  const bool freeWidth = box.AnchorLow().x == box.AnchorHigh().x;
  const bool freeHeight = box.AnchorLow().y == box.AnchorHigh().y;
  const float limit = widest > 0 ? widest : std::numeric_limits<float>::max();
  if (width && freeWidth) box.SetWidth(std::min(Wanted(limit).x, limit));
  if (height && freeHeight) box.SetHeight(Wanted(box.Size().x).y);
}

}  // namespace Engine
