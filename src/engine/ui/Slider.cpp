/*
 * Shows a share by setting the fill's horizontal anchors: 0.25 covers the left quarter of its
 * parent's width.
 */
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

namespace Engine {

void Slider::SetValue(float share) {
  value = std::isnan(share) ? 0 : std::clamp(share, 0.0f, 1.0f);
  ShowValue();
}

void Slider::ShowValue() {
  Box* const box = fill ? fill->GetBox() : nullptr;
  if (!box) return;
  box->SetAnchors({0, box->AnchorLow().y}, {value, box->AnchorHigh().y});
}

}  // namespace Engine
