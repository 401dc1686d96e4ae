#include "presentation/ui/KeepsWidth.h"

#include <algorithm>

#include "engine/ui/Canvas.h"

namespace Nuvor::Framework {

void KeepsWidth::OnCreated() {
  const Engine::Box& box = Owner().AddBox();
  left = box.Position().x - box.Pivot().x * box.ExtraSize().x;
  right = left + box.ExtraSize().x;
  Fit();
}

void KeepsWidth::Fit() {
  const float now = std::max(Engine::Canvas::LogicalSize().x - Engine::Canvas::referenceSize.x, 0.0f);
  if (now == spare) return;
  spare = now;
  Engine::Box& box = *Owner().GetBox();
  // From the left edge to the right, from the right edge to the left.
  const float low = left + spare * (0.5f - box.AnchorLow().x),
              high = right + spare * (0.5f - box.AnchorHigh().x);
  box.SetExtraSize({high - low, box.ExtraSize().y});
  box.SetPosition({low + box.Pivot().x * (high - low), box.Position().y});
}

}  // namespace Nuvor::Framework
