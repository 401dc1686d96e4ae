/*
 * Turns a text into placed glyphs in stages, each kept until what it rests on changes: shaping,
 * cutting into lines, composing the picture. A version number links them; the setters raise it,
 * and so does a change of fonts that Shaped notices. Measures cut into lines that all labels
 * share, so a label's own lines stay those of its picture, and a result has to be read before the
 * next measure.
 */
#include "engine/text/Label.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/render/Painter.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

constexpr float endless = std::numeric_limits<float>::infinity();

// The camera zooms without steps, glyphs for the world come in these sizes only.
float WorldGlyphSize(float pixels) {
  for (const float size : {12.0f, 16.0f, 24.0f, 32.0f, 48.0f}) {
    if (pixels <= size) return size;
  }
  return 64;
}

// For measures that nobody keeps.
struct Scratch {
  ShapedText shaped;
  TextLines lines;
};
Scratch& TheScratch() {
  static Scratch& scratch = *new Scratch;
  return scratch;
}

}  // namespace

void Label::SetText(std::string_view value) {
  if (text != value) Write(text, std::string(value));
}

// --- Measures

const ShapedText& Label::Shaped() const {
  // Raising the version here makes Draw compose anew too, although the text is the same.
  if (shapedFonts != Font::Changes()) {
    shapedFonts = Font::Changes();
    ++version;
  }
  if (shapedVersion != version) {
    shapedVersion = version;
    shaped.Shape(text, UsedFont(), fontSize);
  }
  return shaped;
}

void Label::Fit(const ShapedText& content, Vector2 room, TextLines& result) const {
  // Rounding in the sums must not shrink a text that was given exactly the room it asked for.
  constexpr float tolerance = 0.05f;
  // With a size of 24 and a minimum of 21.5 it tries 24, 23, 22 and 21.5, and keeps the last even
  // if it doesn't fit. With a minimum of 0 only the first is tried.
  for (float size = fontSize;; size = std::max(minSize, size - 1)) {
    result.Cut(content, UsedFont(), size, wraps ? room.x : endless);
    const Vector2 needed = result.Size() - tolerance;
    const bool fits = needed.x <= room.x && needed.y <= room.y && !result.CutWords();
    if (!fits && minSize > 0 && size > minSize) continue;
    if (wraps) result.Arrange(content, UsedFont(), room.x, RoomBefore(align).x == 0.5f);
    return;
  }
}

float Label::PreferredWidth() const {
  TextLines& measured = TheScratch().lines;
  measured.Cut(Shaped(), UsedFont(), fontSize, endless);
  return measured.Size().x;
}

float Label::BalancedWidth(float room) const {
  TextLines& measured = TheScratch().lines;
  measured.Cut(Shaped(), UsedFont(), fontSize, room);
  measured.Arrange(Shaped(), UsedFont(), room, true);
  return measured.Size().x;
}

Vector2 Label::SizeWithin(Vector2 room) const {
  TextLines& measured = TheScratch().lines;
  Fit(Shaped(), room, measured);
  return measured.Size();
}

Vector2 Label::SizeWithin(Vector2 room, std::string_view otherText) const {
  auto& [other, measured] = TheScratch();
  other.Shape(otherText, UsedFont(), fontSize);
  Fit(other, room, measured);
  return measured.Size();
}

Vector2 Label::PreferredSize(float width) const { return SizeWithin({width, endless}); }

// --- Drawing

// While an element grows or shrinks, its glyphs are scaled; only when it rests they are made for its size.
float Label::ChooseGlyphScale(const Painter& painter) {
  constexpr int patience = 10;
  const float scale = painter.PixelsPerUnit();
  // In the world, a size of 24 at 0.8 pixels per unit makes 19.2 pixels, so glyphs of 24 are taken
  // and the scale is 1.
  if (painter.Density() == 0) return WorldGlyphSize(fontSize * scale) / fontSize;
  restingFrames = scale == lastScale ? restingFrames + 1 : 0;
  lastScale = scale;
  if (glyphScale == 0) glyphScale = painter.Density();
  // Reached after ten draws in a row without a change of scale; until then the old glyphs stay in
  // use.
  if (restingFrames == patience) glyphScale = scale;
  return glyphScale;
}

void Label::Compose() {
  const Rectangle& room = composed.place;
  Fit(shaped, Owner().GetBox() ? room.Size() : Vector2(endless), lines);
  const Vector2 before = RoomBefore(align);
  // With 100 units of room, 40 of lines and a share of 0.5, the text begins 30 below the top. When
  // the lines are higher than the room, the difference is negative and they stick out.
  float top = room.high.y - (room.Size().y - lines.Size().y) * before.y;
  picture.Clear(composed.glyphScale, composed.places);
  for (const TextLines::Line& line : lines.Lines()) {
    const float left = room.low.x + (room.Size().x - line.width) * before.x;
    picture.AddLine(shaped, lines, line, {left, top - line.above}, composed.weight, composed.outlineWidth);
    top -= line.above + line.below;
  }
}

void Label::Draw(Painter& painter) {
  if (text.empty()) return;
  // Elements that were fitted to the text follow when a font comes late.
  if (shapedFonts != 0 && shapedFonts != Font::Changes()) LayoutHooks::Changed(Owner());
  const Affine space = painter.Space();
  const Box* const box = Owner().GetBox();
  if (!box) {
    constexpr float worldUnit = 0.01f;
    painter.SetSpace({space.x * worldUnit, space.y * worldUnit, space.z, space.origin});
  }
  if (painter.PixelsPerUnit() > 0) {
    const Font& used = UsedFont();
    const float weight = slim ? 0 : look.outlineWidth > 0 ? used.outlinedWeight : used.weight;
    // Has to come before the version is read below, since a change of fonts raises it; Compose
    // also relies on `shaped` being up to date.
    Shaped();
    const bool onScreen = painter.Density() > 0;
    // The alignment is a plain field whose change raises no version, so it is compared by itself.
    const Composition wanted{.version = version,
                             .place = box ? box->Local() : Rectangle{},
                             .glyphScale = ChooseGlyphScale(painter),
                             .weight = weight,
                             .outlineWidth = look.outlineWidth,
                             .align = align,
                             .places = onScreen ? TextPicture::Places::Exact : TextPicture::Places::Smooth};
    if (composed != wanted) {
      composed = wanted;
      Compose();
    }
    // Colour and visible count are handed over at each draw, so a text that types itself out is
    // not composed again.
    picture.Draw(painter, shaped.Styles(), color, look, visibleCount);
  }
  painter.SetSpace(space);
}

}  // namespace Engine
