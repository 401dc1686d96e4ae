#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/base/Color.h"
#include "engine/render/Look.h"
#include "engine/render/Textures.h"
#include "engine/scene/Affine.h"
#include "engine/scene/Box.h"

namespace Engine {

class QuadList;

// Colour and look together, as the device takes them.
struct Paint {
  uint32_t color = 0, emission = 0;
  uint8_t grey = 0, flat = 0;

  uint8_t Opacity() const { return static_cast<uint8_t>(color >> 24); }
};

// Takes the quads of one item of the draw list. Graphics draw in their own space; the painter knows where
// that lies, how much of it shows through and what cuts it off.
class Painter {
 public:
  // Adds to the list, which must outlive the painter. What lies outside the target is left out.
  Painter(QuadList& quads, Vector2 targetSize);

  // For the next item: forgets clips, transparency and density.
  void Start(const Affine& newSpace);

  // From the graphic's own space to the target's pixels, which count from the lower left corner.
  const Affine& Space() const { return space; }
  void SetSpace(const Affine& value) { space = value; }

  // Pixels of the target for one unit of the present space: texts choose their glyph size by it.
  float PixelsPerUnit() const;

  // Pixels of one logical unit on a canvas of the screen, however much its elements are scaled at the moment;
  // 0 in the world. Set by the canvas. Glyphs made for it are sharp when a screen has finished opening.
  float Density() const { return density; }
  void SetDensity(float value) { density = value; }

  // An upright rectangle in the present space.
  void Quad(const Rectangle& place, const Region& region, const Color& color, const Look& look = {}) {
    Stamp(place, region, Mix(color, look));
  }

  // For many quads of one colour and look: mixing takes longer than placing them. Corners may lie anywhere:
  // lower left, upper left, upper right, lower right.
  Paint Mix(const Color& color, const Look& look) const;
  void Stamp(const Rectangle& place, const Region& region, const Paint& paint);
  void Stamp(const std::array<Vector2, 4>& corners, const Region& region, const Paint& paint);

  // A rectangle of plain colour.
  void Fill(const Rectangle& place, const Color& color);

  // Multiplies everything that follows; 1 = as it is.
  float Alpha() const { return alpha; }
  void SetAlpha(float value) { alpha = value; }

  // Cuts what follows at a rectangle of the present space, within the clip that is there already.
  void PushClip(const Rectangle& place);
  void PopClip();

 private:
  // Corners on the target, with the point of the texture that each shows.
  struct Corner {
    Vector2 position, texturePoint;
  };
  // The side of a turned clip rectangle: inside is where dot(normal, point) >= distance.
  struct Edge {
    Vector2 normal;
    float distance;
  };
  struct Clip {
    Rectangle upright;
    size_t edgeCount;  // of those in `edges` that hold
  };
  struct Shade;

  void Emit(std::span<const Corner> corners, const Shade& shade);
  void CutAndEmit(std::span<const Corner> corners, const Shade& shade);
  void CutAt(const Edge& edge);  // what lies in `cut`
  void EmitUpright(const Corner& from, const Corner& to, const Shade& shade);
  void CoverWithSolid(const Corner& from, const Corner& to, const Region& region, Rectangle covered);

  QuadList* quads;
  Affine space;
  float alpha = 1, density = 0;
  Rectangle target;
  Rectangle upright;  // the clip in force, in pixels, together with the edges
  std::vector<Edge> edges;
  std::vector<Clip> outerClips;
  std::vector<Corner> cut, uncut;  // kept for their memory
};

}  // namespace Engine
