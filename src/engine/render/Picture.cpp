/*
 * Places a sprite around its pivot, tints it by the lights and hands it to the painter.
 */
#include "engine/render/Picture.h"

#include "engine/render/Light.h"
#include "engine/render/Painter.h"

namespace Engine {

Color Picture::LitColor() const {
  Color lit = isLit ? Light::Shine(color) : color;
  if (isShadow) lit.a *= Light::Present().shadowStrength;
  return lit;
}

Rectangle Picture::Extent() const {
  Vector2 size = sprite.Size() / pixelsPerUnit;
  if (width > 0) size.x = width;
  Vector2 pivot = sprite.Pivot();
  // A pivot at 0.25 becomes 0.75: mirrored at width 2, the picture reaches from -1.5 to 0.5.
  if (flip) pivot.x = 1 - pivot.x;
  return {-pivot * size, (Vector2(1) - pivot) * size};
}

void Picture::Draw(Painter& painter) {
  sprite.Draw(painter, Extent(), LitColor(), look, 1 / pixelsPerUnit, flip);
}

}  // namespace Engine
