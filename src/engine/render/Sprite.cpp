/*
 * Sprites given by name are looked up when first needed, and drawn as one stamp or as up to nine.
 * Draw asks FindRegion for the place in the texture, which also finds the data, then adds the
 * solid part, mirrors, and stamps the outline before the picture itself. Places in space have y
 * up, those in textures y down; a mirrored region has its low x above its high x, and the slicing
 * relies on that.
 */
#include "engine/render/Sprite.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/render/Atlas.h"
#include "engine/render/Painter.h"
#include "engine/render/StoredPicture.h"

namespace Engine {

Sprite::Sprite(std::string_view name) {
  if (!name.empty()) wanted = std::make_shared<const std::string>(name);
}

const Sprite::Data* Sprite::Find() const {
  // After a miss, the search is repeated only when further atlases have arrived, so asking each
  // frame costs little.
  if (!data && wanted && triedAfter != Atlas::Arrivals()) {
    triedAfter = Atlas::Arrivals();
    data = Atlas::FindWanted(*wanted);
  }
  return data.get();
}

const Sprite::Data& Sprite::Get() const {
  // Never destroyed, so that references to it stay good until the very end of the program.
  static const Data& none = *new Data;
  const Data* const found = Find();
  return found ? *found : none;
}

std::string_view Sprite::Name() const {
  if (!wanted) return data ? std::string_view(data->name) : std::string_view();
  // Without a slash, npos + 1 wraps to 0 and the whole name is returned; "a/b" gives "b".
  return std::string_view(*wanted).substr(wanted->find('/') + 1);
}

bool Sprite::operator==(const Sprite& other) const {
  if (Find() || other.Find()) return data == other.data;
  // Neither is loaded here, so the names decide; two sprites without any name are equal.
  return wanted == other.wanted || (wanted && other.wanted && *wanted == *other.wanted);
}

bool Sprite::FindRegion(Region& region) const {
  const Data* const found = Find();
  const Region* const whole = found ? found->picture->Use() : nullptr;
  if (!whole) return false;
  const Vector2 size = whole->high - whole->low;
  // The sprite's bounds are fractions of its picture. If the picture lies from 0.2 to 0.6 in the
  // texture, a sprite that begins at 0.5 begins there at 0.4.
  region = {whole->texture, whole->layer, whole->low + size * found->low, whole->low + size * found->high};
  return true;
}

namespace {

// One of the three parts of an axis: border, middle, border.
struct Slice {
  float low, high, textureLow, textureHigh;
};

// `unit`: length in space of a logical pixel of the borders. A middle that has less room than in the picture
// shows only its inner part: squeezed, it would be drawn from a coarser level than its neighbours.
std::array<Slice, 3> SliceAxis(float low, float high, float textureLow, float textureHigh, float before,
                               float after, float native, float unit) {
  // With 100 native pixels on texture 0 to 1, borders of 20, unit 1 and a place from 0 to 80, the
  // middle has room for 40 of its 60 pixels. So 0.1 is hidden at either end and it shows 0.3 to
  // 0.7. A mirrored axis makes `perPixel` negative, and all the texture steps turn round with it.
  const float perPixel = (textureHigh - textureLow) / native;
  const float first = low + before * unit, last = high - after * unit;
  const float textureFirst = textureLow + before * perPixel, textureLast = textureHigh - after * perPixel;
  const float hidden = std::max(0.0f, native - before - after - (last - first) / unit) * perPixel / 2;
  return {{{low, first, textureLow, textureFirst},
           {first, last, textureFirst + hidden, textureLast - hidden},
           {last, high, textureLast, textureHigh}}};
}

// Small pictures hide too little to be worth a look.
bool IsLarge(const Vector2& size, const Affine& space) {
  constexpr float pixels = 4'000;
  // The determinant is the factor by which the space scales areas; it is negative where the space
  // mirrors.
  return std::abs(size.x * size.y * (space.x.x * space.y.y - space.x.y * space.y.x)) >= pixels;
}

// Only for use after FindRegion has succeeded, as the result of Use isn't checked. The solid
// bounds are fractions of the whole picture, not of the sprite's part.
void FindSolid(const Sprite::Data& sprite, Region& region) {
  const Region& whole = *sprite.picture->Use();
  const Vector2 size = whole.high - whole.low;
  region.solidLow = whole.low + size * sprite.solidLow;
  region.solidHigh = whole.low + size * sprite.solidHigh;
}

void DrawPatches(Painter& painter, const Rectangle& place, const Region& region, const Sprite::Data& sprite,
                 float unit, const Paint& paint) {
  Vector4 border = sprite.border;
  // The left side now shows the picture's right edge, so the border widths change places as well.
  if (region.low.x > region.high.x) std::swap(border.x, border.z);
  // Where there is no room for the borders, all of them shrink alike.
  const Vector2 room = place.Size() / (unit * Vector2(border.x + border.z, border.y + border.w));
  // Borders of 20 and 20 in a height of 30 give 0.75, so each becomes 15 high. An axis without
  // borders gives infinity, which never is the smallest.
  unit *= std::min({1.0f, room.x, room.y});
  const auto columns = SliceAxis(place.low.x, place.high.x, region.low.x, region.high.x, border.x, border.z,
                                 sprite.size.x, unit);
  // Rows go upwards in space, so they begin with the bottom border and the high end of the
  // texture; the loop below swaps the ends back for the patch.
  const auto rows = SliceAxis(place.low.y, place.high.y, region.high.y, region.low.y, border.w, border.y,
                              sprite.size.y, unit);
  Region patch = region;
  for (const Slice& row : rows) {
    // Skips borders of no width and a middle that has no room left.
    if (row.low >= row.high) continue;
    patch.low.y = row.textureHigh;
    patch.high.y = row.textureLow;
    for (const Slice& column : columns) {
      if (column.low >= column.high) continue;
      patch.low.x = column.textureLow;
      patch.high.x = column.textureHigh;
      painter.Stamp({{column.low, row.low}, {column.high, row.high}}, patch, paint);
    }
  }
}

}  // namespace

void Sprite::ForEachOutline(const Look& look, float unit,
                            FunctionRef<void(Vector2 shift, const Look& outline)> draw) {
  if (look.outlineWidth <= 0) return;
  Look outline;
  outline.mode = LookMode::Silhouette;
  outline.tint = look.outlineColor;
  // 0.7071 is the root of one half: it puts the slanted copies as far away as the straight ones.
  const float straight = look.outlineWidth * unit, slant = straight * 0.7071f;
  for (const Vector2 shift :
       {Vector2(straight, 0), Vector2(slant, slant), Vector2(0, straight), Vector2(-slant, slant),
        Vector2(-straight, 0), Vector2(-slant, -slant), Vector2(0, -straight), Vector2(slant, -slant)}) {
    draw(shift, outline);
  }
}

void Sprite::Draw(Painter& painter, const Rectangle& place, const Color& color, const Look& look, float unit,
                  bool isMirrored) const {
  Region region;
  if (!FindRegion(region)) return;
  if (IsLarge(place.Size(), painter.Space())) FindSolid(*data, region);
  if (isMirrored) std::swap(region.low.x, region.high.x);
  const auto draw = [&](const Rectangle& where, const Paint& paint) {
    if (data->border == Vector4(0)) {
      painter.Stamp(where, region, paint);
    } else {
      DrawPatches(painter, where, region, *data, unit, paint);
    }
  };
  // Outlines go first, so that the picture covers their inner part. They take only the opacity of
  // `color`, and so fade with the sprite but keep their own colour.
  ForEachOutline(look, unit, [&](Vector2 shift, const Look& outline) {
    draw({place.low + shift, place.high + shift}, painter.Mix({1, 1, 1, color.a}, outline));
  });
  draw(place, painter.Mix(color, look));
}

std::string AttributeValue<Sprite>::Write(const Sprite& value) {
  // The full name is kept, atlas included, so that Read can find the sprite again.
  return value.wanted ? *value.wanted : std::string(value.Name());
}

}  // namespace Engine
