#include "engine/ui/Image.h"

#include <algorithm>
#include <cmath>

namespace Engine {

void Image::SetFillAmount(float share) { fillAmount = std::isnan(share) ? 0 : std::clamp(share, 0.0f, 1.0f); }

void Image::SetNativeSize() {
  wantsNativeSize = !sprite.IsLoaded();
  if (!wantsNativeSize) Owner().GetBox()->SetSize(sprite.Size());
}

void Image::Draw(Painter& painter) {
  if (wantsNativeSize) SetNativeSize();
  const Rectangle place = Owner().GetBox()->Local();
  if (place.low.x >= place.high.x || place.low.y >= place.high.y || fillAmount == 0) return;
  if (fillAmount < 1) {
    Rectangle filled = place;
    const int axis = fillFrom == FillFrom::Left ? 0 : 1;
    filled.high[axis] = place.low[axis] + place.Size()[axis] * fillAmount;
    painter.PushClip(filled);
  }
  if (sprite) {
    sprite.Draw(painter, place, color, look);
  } else {
    painter.Quad(place, Textures::White(), color, look);
  }
  if (fillAmount < 1) painter.PopClip();
}

}  // namespace Engine
