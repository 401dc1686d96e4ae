#include "engine/render/Sprite.h"

#include <algorithm>
#include <array>

#include "engine/render/Atlas.h"
#include "engine/render/StoredPicture.h"

namespace Engine {

Sprite::Sprite(std::string_view name) {
  if (!name.empty()) wanted = std::make_shared<const std::string>(name);
}

const Sprite::Data* Sprite::Find() const {
  if (!data && wanted && triedAfter != Atlas::Arrivals()) {
    triedAfter = Atlas::Arrivals();
    data = Atlas::FindWanted(*wanted);
  }
  return data.get();
}

const Sprite::Data& Sprite::Get() const {
  static const Data& none = *new Data;
  const Data* const found = Find();
  return found ? *found : none;
}

std::string_view Sprite::Name() const {
  if (!wanted) return data ? std::string_view(data->name) : std::string_view();
  return std::string_view(*wanted).substr(wanted->find('/') + 1);
}

bool Sprite::operator==(const Sprite& other) const {
  if (Find() || other.Find()) return data == other.data;
  return wanted == other.wanted || (wanted && other.wanted && *wanted == *other.wanted);
}

bool Sprite::FindRegion(Region& region) const {
  const Data* const found = Find();
  const Region* const whole = found ? found->picture->Use() : nullptr;
  if (!whole) return false;
  region = *whole;
  const Vector2 size = whole->high - whole->low;
  region.low = whole->low + size * found->low;
  region.high = whole->low + size * found->high;
  return true;
}

namespace {

// The lines that cut one axis into border, middle and border, in space and on the texture.
struct Cuts {
  std::array<float, 4> space, texture;
};

Cuts CutAxis(float low, float high, float textureLow, float textureHigh, float before, float after,
             float native) {
  const float perPixel = (textureHigh - textureLow) / native;
  const float shrink = std::min(1.0f, (high - low) / (before + after));
  return {{low, low + before * shrink, high - after * shrink, high},
          {textureLow, textureLow + before * perPixel, textureHigh - after * perPixel, textureHigh}};
}

void DrawPatches(Painter& painter, const Rectangle& place, const Region& region, const Sprite::Data& sprite,
                 const Color& color, const Look& look) {
  const Vector4& border = sprite.border;
  const Cuts x =
      CutAxis(place.low.x, place.high.x, region.low.x, region.high.x, border.x, border.z, sprite.size.x);
  const Cuts y =
      CutAxis(place.low.y, place.high.y, region.high.y, region.low.y, border.w, border.y, sprite.size.y);
  Region patch = region;
  for (size_t row = 0; row < 3; ++row) {
    if (y.space[row] >= y.space[row + 1]) continue;
    patch.low.y = y.texture[row + 1];
    patch.high.y = y.texture[row];
    for (size_t column = 0; column < 3; ++column) {
      if (x.space[column] >= x.space[column + 1]) continue;
      patch.low.x = x.texture[column];
      patch.high.x = x.texture[column + 1];
      painter.Quad({{x.space[column], y.space[row]}, {x.space[column + 1], y.space[row + 1]}}, patch, color,
                   look);
    }
  }
}

}  // namespace

void Sprite::Draw(Painter& painter, const Rectangle& place, const Color& color, const Look& look,
                  bool isMirrored) const {
  Region region;
  if (!FindRegion(region)) return;
  if (isMirrored) std::swap(region.low.x, region.high.x);

  if (look.outlineWidth > 0) {
    Look outline;
    outline.mode = LookMode::Silhouette;
    outline.tint = look.outlineColor;
    const float slant = look.outlineWidth * 0.7071f, straight = look.outlineWidth;
    for (const Vector2 way :
         {Vector2(straight, 0), Vector2(slant, slant), Vector2(0, straight), Vector2(-slant, slant),
          Vector2(-straight, 0), Vector2(-slant, -slant), Vector2(0, -straight), Vector2(slant, -slant)}) {
      painter.Quad(Rectangle{place.low + way, place.high + way}, region, {1, 1, 1, color.a}, outline);
    }
  }
  if (data->border == Vector4(0)) {
    painter.Quad(place, region, color, look);
  } else {
    DrawPatches(painter, place, region, *data, color, look);
  }
}

std::string AttributeValue<Sprite>::Write(const Sprite& value) {
  return value.wanted ? *value.wanted : std::string(value.Name());
}

}  // namespace Engine
