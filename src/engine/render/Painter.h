#pragma once

#include <array>

#include "engine/base/Color.h"
#include "engine/render/Look.h"
#include "engine/render/Textures.h"
#include "engine/scene/Affine.h"
#include "engine/scene/Box.h"

namespace Engine {

// Takes the quads of one item of the draw list. Graphics draw in their own space; the painter knows where
// that lies, how much of it shows through and what cuts it off.
class Painter {
 public:
  // From the graphic's own space to the target's pixels, and back to the caller's when the guard ends.
  const Affine& Space() const { return space; }
  void SetSpace(const Affine& value) { space = value; }

  // Pixels of the target for one unit of the present space: texts choose their glyph size by it.
  float PixelsPerUnit() const;

  // Pixels of one logical unit on a canvas of the screen, however much its elements are scaled at the moment;
  // 0 in the world. Set by the canvas. Glyphs made for it are sharp when a screen has finished opening.
  float Density() const { return density; }
  void SetDensity(float value) { density = value; }

  // An upright rectangle in the present space.
  void Quad(const Rectangle& place, const Region& region, const Color& color, const Look& look = {});

  // Any four corners: lower left, upper left, upper right, lower right.
  void Quad(const std::array<Vector2, 4>& corners, const Region& region, const Color& color,
            const Look& look = {});

  // A rectangle of plain colour.
  void Fill(const Rectangle& place, const Color& color);

  // Multiplies everything that follows; 1 = as it is.
  float Alpha() const { return alpha; }
  void SetAlpha(float value) { alpha = value; }

  // Cuts what follows at a rectangle of the present space, within the clip that is there already.
  void PushClip(const Rectangle& place);
  void PopClip();

 private:
  Affine space;
  float alpha = 1, density = 0;
};

}  // namespace Engine
