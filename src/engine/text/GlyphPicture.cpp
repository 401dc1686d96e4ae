/*
 * Keeps one picture for each distinct face, form, size, shift and stroke, and puts its pixels
 * among the textures on demand. Of finds or makes the picture without drawing it; Show draws when
 * its patch is not there. Drawing also sets the place, so Show has to come before Place is read.
 */
#include "engine/text/GlyphPicture.h"

#include <cmath>
#include <unordered_map>

namespace Engine {
namespace {

// Sizes that differ by less than a sixty-fourth of a pixel are the same.
struct Key {
  const FontFace* face;
  uint32_t form;
  int32_t size, shift, strokeWidth;
  FontFace::Stroke stroke;

  explicit Key(const GlyphPicture::Kind& kind)
      : face(kind.face),
        form(kind.form),
        size(Rounded(kind.size)),
        shift(Rounded(kind.shift)),
        strokeWidth(Rounded(kind.strokeWidth)),
        stroke(kind.stroke) {}
  bool operator==(const Key&) const = default;

  // In steps of 1/64 pixel: 12.3 and 12.297 both give 787.
  static int32_t Rounded(float pixels) { return static_cast<int32_t>(std::lround(pixels * 64)); }
};

struct KeyHash {
  size_t operator()(const Key& key) const {
    size_t hash = reinterpret_cast<size_t>(key.face);
    for (const int32_t part : {static_cast<int32_t>(key.form), key.size, key.shift, key.strokeWidth,
                               static_cast<int32_t>(key.stroke)}) {
      hash = (hash ^ static_cast<uint32_t>(part)) * 0x9e3779b97f4a7c15u;
      // The product carries differences only upwards; this brings them back into the low bits.
      hash ^= hash >> 32;
    }
    return hash;
  }
};

}  // namespace

GlyphPicture& GlyphPicture::Of(const Kind& kind) {
  static auto& all = *new std::unordered_map<Key, GlyphPicture, KeyHash>;
  // Whoever asks first fixes the exact kind; later ones with the same rounded key get that
  // picture. Growth of the map leaves references to its elements valid.
  return all.try_emplace(Key(kind), kind).first->second;
}

const Region* GlyphPicture::Show() {
  if (isEmpty) return nullptr;
  if (const Region* const region = Textures::Use(patch)) return region;
  Draw();
  return Textures::Use(patch);
}

void GlyphPicture::Draw() {
  static auto& drawing = *new FontFace::Drawing;
  static auto& pixels = *new std::vector<uint8_t>;
  kind.face->Draw(kind.form, kind.size, kind.shift, kind.stroke, kind.strokeWidth, drawing);
  // Once true it stays so, as Show then returns before it could draw again.
  isEmpty = drawing.coverage.empty();
  if (isEmpty) return;

  // An empty edge, so that letters which are scaled end softly.
  constexpr int edge = 1;
  const int width = drawing.width + 2 * edge, height = drawing.height + 2 * edge;
  pixels.assign(static_cast<size_t>(width) * height * 4, 0);
  for (int y = 0; y < drawing.height; ++y) {
    uint8_t* target = &pixels[(static_cast<size_t>(y + edge) * width + edge) * 4];
    for (int x = 0; x < drawing.width; ++x) {
      for (int part = 0; part < 4; ++part)
        *target++ = drawing.coverage[static_cast<size_t>(y) * drawing.width + x];
    }
  }
  // With left 1, top 9 and 10 by 12 pixels drawn, the picture with its edge is 12 by 14 and spans
  // (0, -4) to (12, 10).
  place.low = Vector2(drawing.left - edge, drawing.top + edge - height);
  place.high = place.low + Vector2(width, height);
  patch = Textures::Place({pixels.data(), width, height});
}

}  // namespace Engine
