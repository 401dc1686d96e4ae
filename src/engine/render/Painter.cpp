/*
 * Turns rectangles and quads with a texture region into vertices in the space of the target. Start
 * sets the space, PushClip and PopClip narrow what is seen, and Mix makes the paint that goes with
 * a Stamp. Upright rectangles without slanted clips take the short way through EmitUpright, which
 * may also report a solid area to the quad list; all others are cut corner by corner in
 * CutAndEmit. Both ways end in Emit. Clips are kept as one upright rectangle and a list of slanted
 * edges.
 */
#include "engine/render/Painter.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "engine/render/QuadList.h"

namespace Engine {
namespace {

// The half rounds to the nearest step: 0.5 of 1 in 8 bits is 127.5, stored as 128. Values outside
// the range are clamped, so they can't spill into the neighbouring bits.
inline uint32_t Packed(float part, float highest, int bits, int shift) {
  const float whole = static_cast<float>((1 << bits) - 1);
  return static_cast<uint32_t>(std::clamp(part / highest, 0.0f, 1.0f) * whole + 0.5f) << shift;
}

struct Shading {
  uint8_t grey, flat;
  Color tint;
};

Shading ShadingOf(LookMode mode) {
  switch (mode) {
    case LookMode::Grey:
      return {255, 0, {}};
    case LookMode::Silhouette:
      return {0, 255, {}};
    case LookMode::Yellow:
      return {255, 0, {1, 0.82f, 0.25f, 1}};
    case LookMode::Preview:
      // Mix multiplies the tint's alpha into the opacity, so a preview shows at 0.6 of its own.
      return {255, 150, {1, 1, 1, 0.6f}};
    case LookMode::Normal:
      break;
  }
  return {0, 0, {}};
}

// Which of the smaller textures shows as many pixels as the target, or up to twice as many: half a level
// sharper than usual, so that pictures that shrink a little keep their edges.
inline uint8_t LevelFor(Vector2 right, Vector2 up, Vector2 texture) {
  const float area = right.x * up.y - right.y * up.x;
  // Up to the factor 1 / area, these are the ways through the texture for one step right and one
  // step up in the target. The signs don't matter, as the lengths are squared.
  const Vector2 across = texture * Vector2(up.y, right.y), down = texture * Vector2(up.x, right.x);
  constexpr float pixels = Textures::layerSize * Textures::layerSize;
  const float shown = std::max(glm::dot(across, across), glm::dot(down, down)) * pixels;
  uint8_t level = 0;
  // Squares are compared, multiplied by area instead of divided, so a quad without area divides
  // nothing by zero. The first limit is 2 texture pixels for one of the target, the next 4: at 3
  // the level is 1, which leaves 1.5.
  float most = 4 * area * area;
  for (int coarser = 1; coarser < Textures::levelCount; ++coarser, most *= 4) level += shown > most;
  return level;
}

}  // namespace

// What all corners of a quad have in common.
struct Painter::Shade {
  const Region& region;
  const Paint& paint;
  uint8_t level;
};

Painter::Painter(QuadList& quads, Vector2 targetSize)
    : quads(&quads), target{{0, 0}, targetSize}, upright(target) {}

// Drops all clips, so one that was pushed before must not be popped afterwards.
void Painter::Start(const Affine& newSpace) {
  space = newSpace;
  alpha = 1;
  density = 0;
  upright = target;
  edges.clear();
  outerClips.clear();
}

float Painter::PixelsPerUnit() const {
  // The root of the area that one unit square covers, so turning doesn't change it. Scales of 2
  // and 8 give 4.
  return std::sqrt(std::abs(space.x.x * space.y.y - space.x.y * space.y.x));
}

Paint Painter::Mix(const Color& color, const Look& look) const {
  const Shading shading = ShadingOf(look.mode);
  const float opacity = std::clamp(color.a * look.tint.a * shading.tint.a * alpha, 0.0f, 1.0f);
  Paint paint;
  // The colour is stored already multiplied by the opacity: full red at half opacity gives 128 in
  // the lowest byte and 128 in the highest.
  paint.color = Packed(color.r * look.tint.r * shading.tint.r * opacity, 1, 8, 0) |
                Packed(color.g * look.tint.g * shading.tint.g * opacity, 1, 8, 8) |
                Packed(color.b * look.tint.b * shading.tint.b * opacity, 1, 8, 16) |
                Packed(opacity, 1, 8, 24);
  if (look.emission.a > 0) {
    // Emission fades with the opacity, too. Its 10 bits for each part span 0 to brightestEmission,
    // so that it can go beyond 1.
    const float light = look.emission.a * opacity, brightest = QuadList::brightestEmission;
    paint.emission = Packed(look.emission.r * light, brightest, 10, 0) |
                     Packed(look.emission.g * light, brightest, 10, 10) |
                     Packed(look.emission.b * light, brightest, 10, 20);
  }
  paint.grey = shading.grey;
  paint.flat = shading.flat;
  return paint;
}

void Painter::Stamp(const Rectangle& place, const Region& region, const Paint& paint) {
  const bool isUpright = space.x.y == 0 && space.y.x == 0;
  // A slanted edge can cut a rectangle into another form, which EmitUpright couldn't hold.
  if (!isUpright || !edges.empty()) {
    return Stamp({place.low, {place.low.x, place.high.y}, place.high, {place.high.x, place.low.y}}, region,
                 paint);
  }
  // Texture y runs against the y of the place, hence the region's high y at the low corner.
  const Corner from{space.Point(place.low), {region.low.x, region.high.y}};
  const Corner to{space.Point(place.high), {region.high.x, region.low.y}};
  const Vector2 size = to.position - from.position;
  // The level comes from the whole rectangle, so cutting it doesn't change how sharp it looks.
  EmitUpright(from, to, {region, paint, LevelFor({size.x, 0}, {0, size.y}, region.high - region.low)});
}

void Painter::Stamp(const std::array<Vector2, 4>& corners, const Region& region, const Paint& paint) {
  const std::array<Corner, 4> placed{{{space.Point(corners[0]), {region.low.x, region.high.y}},
                                      {space.Point(corners[1]), region.low},
                                      {space.Point(corners[2]), {region.high.x, region.low.y}},
                                      {space.Point(corners[3]), region.high}}};
  const Vector2 right = placed[3].position - placed[0].position, up = placed[1].position - placed[0].position;
  CutAndEmit(placed, {region, paint, LevelFor(right, up, region.high - region.low)});
}

void Painter::Fill(const Rectangle& place, const Color& color) { Quad(place, Textures::White(), color); }

void Painter::PushClip(const Rectangle& place) {
  // Saved before anything is narrowed. PopClip puts it back, so each push needs its pop, in
  // reverse order.
  outerClips.push_back({upright, edges.size()});
  const std::array<Vector2, 4> corners{
      space.Point(place.low), space.Point(Vector2(place.low.x, place.high.y)), space.Point(place.high),
      space.Point(Vector2(place.high.x, place.low.y))};
  Rectangle bounds{corners[0], corners[0]};
  for (const Vector2& corner : corners) {
    bounds.low = glm::min(bounds.low, corner);
    bounds.high = glm::max(bounds.high, corner);
  }
  upright.low = glm::max(upright.low, bounds.low);
  // Clips that don't meet leave an empty rectangle, never one with its ends swapped.
  upright.high = glm::max(glm::min(upright.high, bounds.high), upright.low);
  // A quarter turn counts here as well, because the bounds of such a clip are the clip itself.
  const bool isUpright = (space.x.y == 0 && space.y.x == 0) || (space.x.x == 0 && space.y.y == 0);
  if (isUpright) return;

  const Vector2 middle = (corners[0] + corners[2]) * 0.5f;
  for (size_t i = 0; i < 4; ++i) {
    const Vector2 side = corners[(i + 1) % 4] - corners[i];
    const Vector2 normal(side.y, -side.x);
    const float distance = glm::dot(normal, corners[i]);
    // Inside is where the product with the normal is at least the distance. The corners may run
    // either way round, so the middle decides: a side from (0, 0) to (10, 0) has the normal (0,
    // -10), which gives -50 for a middle of (5, 5) and is turned to (0, 10).
    const bool facesMiddle = glm::dot(normal, middle) >= distance;
    edges.push_back(facesMiddle ? Edge{normal, distance} : Edge{-normal, -distance});
  }
}

void Painter::PopClip() {
  upright = outerClips.back().upright;
  edges.resize(outerClips.back().edgeCount);
  outerClips.pop_back();
}

// Stays a rectangle where it is cut.
void Painter::EmitUpright(const Corner& from, const Corner& to, const Shade& shade) {
  const Vector2 size = to.position - from.position, texture = to.texturePoint - from.texturePoint;
  const Rectangle whole{glm::min(from.position, to.position), glm::max(from.position, to.position)};
  // Without this test the division by `size` below could be one by zero.
  if (size.x == 0 || size.y == 0 || !whole.Overlaps(upright)) return;
  const Rectangle seen{glm::max(whole.low, upright.low), glm::min(whole.high, upright.high)};
  Corner low = from, high = to;
  if (seen != whole) {
    for (Corner* const corner : {&low, &high}) {
      corner->position = glm::clamp(corner->position, seen.low, seen.high);
      // The texture moves by the same share as the corner: cut at 4 of 10, a texture from 0.2 to
      // 0.4 begins at 0.28. In a mirrored space `size` is negative, and the share still comes out
      // right.
      corner->texturePoint = from.texturePoint + (corner->position - from.position) / size * texture;
    }
  }
  Emit(std::array{low, Corner{{low.position.x, high.position.y}, {low.texturePoint.x, high.texturePoint.y}},
                  high, Corner{{high.position.x, low.position.y}, {high.texturePoint.x, low.texturePoint.y}}},
       shade);

  if (shade.paint.Opacity() == 255 && shade.region.solidLow.x < shade.region.solidHigh.x)
    CoverWithSolid(from, to, shade.region, seen);
}

// Where the solid part of the picture ends, its last pixels are mixed with others. `covered` is what shows of
// the whole.
void Painter::CoverWithSolid(const Corner& from, const Corner& to, const Region& region, Rectangle covered) {
  const Vector2 size = to.position - from.position, texture = to.texturePoint - from.texturePoint;
  // Texture distance for one pixel of the target, but at least one pixel of the texture. Half of
  // it is how far mixing reaches.
  const Vector2 pixel = glm::max(glm::abs(texture / size), 1.0f / Textures::layerSize);
  const float mixed = std::max(pixel.x, pixel.y) / 2;
  for (const int axis : {0, 1}) {
    if (texture[axis] == 0) {  // one row of pixels, or a single one, all over
      const float point = from.texturePoint[axis];
      if (point < region.solidLow[axis] + mixed || point > region.solidHigh[axis] - mixed) return;
      continue;
    }
    const float scale = size[axis] / texture[axis], margin = mixed * std::abs(scale) - 2 * QuadList::rounding;
    // Carries the solid part over to the target: if it begins 0.02 into the texture at a scale of
    // 1000, it begins 20 from the corner. A negative scale swaps the two ends, which min and max
    // put right.
    const float one = from.position[axis] + (region.solidLow[axis] - from.texturePoint[axis]) * scale;
    const float other = from.position[axis] + (region.solidHigh[axis] - from.texturePoint[axis]) * scale;
    covered.low[axis] = std::max(covered.low[axis], std::min(one, other) + margin);
    covered.high[axis] = std::min(covered.high[axis], std::max(one, other) - margin);
  }
  if (covered.low.x < covered.high.x && covered.low.y < covered.high.y) quads->Cover(covered);
}

void Painter::CutAndEmit(std::span<const Corner> corners, const Shade& shade) {
  Rectangle bounds{corners[0].position, corners[0].position};
  for (const Corner& corner : corners) {
    bounds.low = glm::min(bounds.low, corner.position);
    bounds.high = glm::max(bounds.high, corner.position);
  }
  if (bounds.low.x >= upright.high.x || bounds.low.y >= upright.high.y || bounds.high.x <= upright.low.x ||
      bounds.high.y <= upright.low.y) {
    return;
  }

  // Each cut adds a corner at most.
  std::array<Edge, 4> sides;
  size_t sideCount = 0;
  // Just the sides that the form crosses become cuts. For the upper limits both signs are turned:
  // with a limit of 100, x = 130 gives -130 + 100 = -30 and lies outside.
  if (bounds.low.x < upright.low.x) sides[sideCount++] = {{1, 0}, upright.low.x};
  if (bounds.low.y < upright.low.y) sides[sideCount++] = {{0, 1}, upright.low.y};
  if (bounds.high.x > upright.high.x) sides[sideCount++] = {{-1, 0}, -upright.high.x};
  if (bounds.high.y > upright.high.y) sides[sideCount++] = {{0, -1}, -upright.high.y};
  if (sideCount == 0 && edges.empty()) return Emit(corners, shade);

  cut.assign(corners.begin(), corners.end());
  for (size_t i = 0; i < sideCount; ++i) CutAt(sides[i]);
  for (const Edge& edge : edges) CutAt(edge);
  // Fewer than three corners enclose nothing.
  if (cut.size() >= 3) Emit(cut, shade);
}

void Painter::CutAt(const Edge& edge) {
  // The result of the cut before becomes the input, and swapping lets both lists keep their
  // memory.
  uncut.swap(cut);
  cut.clear();
  for (size_t i = 0; i < uncut.size(); ++i) {
    const Corner &from = uncut[i], &to = uncut[(i + 1) % uncut.size()];
    const float before = glm::dot(edge.normal, from.position) - edge.distance;
    const float after = glm::dot(edge.normal, to.position) - edge.distance;
    if (before >= 0) cut.push_back(from);
    // Both ends on the same side: no crossing. Otherwise `before` and `after` differ, so the
    // division below is sound; 3 and -1 put the new corner at 0.75 of the way.
    if ((before >= 0) == (after >= 0)) continue;
    const float part = before / (before - after);
    cut.push_back(
        {glm::mix(from.position, to.position, part), glm::mix(from.texturePoint, to.texturePoint, part)});
  }
}

// A form with more than four corners becomes a fan of quads; in the last one two corners may fall together.
void Painter::Emit(std::span<const Corner> corners, const Shade& shade) {
  const Paint& paint = shade.paint;
  if (paint.color == 0 && paint.emission == 0) return;
  for (size_t second = 1; second + 1 < corners.size(); second += 2) {
    // Five corners give the quads 0 1 2 3 and 0 3 4 4.
    const size_t last = std::min(second + 2, corners.size() - 1);
    const Corner* corner[] = {&corners[0], &corners[second], &corners[second + 1], &corners[last]};
    // Each part by itself: vertices that are put together elsewhere and copied take twice as long.
    for (int i = 0; QuadList::Vertex & vertex : quads->Add(shade.region.texture)) {
      vertex.position = corner[i]->position;
      vertex.texturePoint = corner[i++]->texturePoint;
      vertex.color = paint.color;
      vertex.emission = paint.emission;
      vertex.grey = paint.grey;
      vertex.flat = paint.flat;
      vertex.layer = static_cast<uint8_t>(shade.region.layer);
      vertex.level = shade.level;
    }
  }
}

}  // namespace Engine
