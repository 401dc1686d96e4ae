/*
 * Draws the chosen part of a texture over the element's whole rectangle.
 */
#include "engine/ui/RawImage.h"

#include "engine/render/Painter.h"

namespace Engine {

void RawImage::SetNativeSize() {
  if (texture) Owner().GetBox()->SetSize(texture->Size());
}

void RawImage::Draw(Painter& painter) {
  if (!texture) return;
  Region region = texture->Whole();
  // Turns y around: the lowest quarter (y 0, height 0.25) becomes 0.75 to 1.
  region.low = {part.x, 1 - part.y - part.w};
  region.high = {part.x + part.z, 1 - part.y};
  painter.Quad(Owner().GetBox()->Local(), region, color, look);
}

}  // namespace Engine
