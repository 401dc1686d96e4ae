/*
 * Draws a sprite or a plain area into the element's rectangle. Draw first makes up for a native
 * size that had to wait for the sprite, then asks Place for the rectangle and clips it to the
 * filled share.
 */
#include "engine/ui/Image.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Painter.h"

namespace Engine {

// NaN would pass through clamp unchanged.
void Image::SetFillAmount(float share) { fillAmount = std::isnan(share) ? 0 : std::clamp(share, 0.0f, 1.0f); }

void Image::SetNativeSize() {
  wantsNativeSize = !sprite.IsLoaded();
  if (!wantsNativeSize) Owner().GetBox()->SetSize(sprite.Size());
}

Rectangle Image::Place() const {
  const Rectangle room = Owner().GetBox()->Local();
  const Vector2 drawn = sprite.Size();
  if (!keepsShape || drawn.x <= 0 || drawn.y <= 0) return room;
  // The tighter axis decides: a 100 x 50 sprite in a 200 x 200 room is scaled by 2, to 200 x 100.
  const Vector2 half = drawn * std::min(room.Size().x / drawn.x, room.Size().y / drawn.y) * 0.5f;
  return {room.Middle() - half, room.Middle() + half};
}

void Image::Draw(Painter& painter) {
  if (wantsNativeSize) SetNativeSize();
  const Rectangle place = Place();
  if (place.low.x >= place.high.x || place.low.y >= place.high.y || fillAmount == 0) return;
  if (fillAmount < 1) {
    Rectangle filled = place;
    const int axis = fillFrom == FillFrom::Left ? 0 : 1;
    // Cuts the picture off instead of squeezing it.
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
