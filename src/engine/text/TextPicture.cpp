/*
 * Composes cut lines into glyph pictures with pixel places, and stamps them through a painter.
 * Clear sets the scale and the kind of places, AddLine then appends line after line, and Draw can
 * run repeatedly on the result. All letters lie in one list, in which each line knows only its
 * start and the index behind its last letter. Colours and look come in with Draw, while stroke
 * widths are fixed in the pictures by AddLine.
 */
#include "engine/text/TextPicture.h"

#include <cmath>

#include "engine/render/Painter.h"
#include "engine/text/GlyphPicture.h"

namespace Engine {
namespace {

// Allows a thousandth of the wanted value: for 2, 1.999 is near and 1.99 is not. A wanted value of
// 0 is near to nothing.
bool IsNear(float value, float wanted) { return std::abs(value - wanted) < wanted * 0.001f; }

// Narrow letters stand on quarters of a pixel, or their gaps would look uneven; wide ones have room enough.
float NearestPlace(const ShapedText::Glyph& glyph, float x) {
  // A narrow letter at 10.3 goes to 10.25, a wide one to 10.
  return glyph.advance < 0.9f * glyph.scale ? std::round(x * 4) / 4 : std::round(x);
}

}  // namespace

void TextPicture::Clear(float newPixelsPerUnit, Places newPlaces) {
  letters.clear();
  lines.clear();
  pixelsPerUnit = newPixelsPerUnit;
  places = newPlaces;
}

void TextPicture::AddLine(const ShapedText& text, const TextLines& cut, const TextLines::Line& line,
                          Vector2 start, float weight, float outlineWidth) {
  const float fontSize = cut.FontSize() * pixelsPerUnit;
  float pen = 0;
  for (size_t i = line.first; i < line.end; ++i) {
    const ShapedText::Glyph& glyph = text.Glyphs()[i];
    Vector2 place = Vector2(pen + glyph.offset.x, glyph.offset.y) * fontSize;
    // The pen moves on before the check below, so that blanks and glyphs without a face still take
    // their room.
    pen += glyph.advance;
    if (!glyph.face || glyph.isBlank) continue;
    float shift = 0;
    if (places == Places::Exact) {
      // The whole pixels go into the place and the rest into the picture: 10.25 becomes place 10
      // and shift 0.25. Thus a stamp lies on whole pixels, and a glyph needs at most four shifted
      // pictures.
      const float exact = NearestPlace(glyph, place.x);
      place = {std::floor(exact), std::round(place.y)};
      shift = exact - place.x;
    }
    const float size = fontSize * glyph.scale;
    const auto picture = [&](FontFace::Stroke stroke, float width) {
      return &GlyphPicture::Of({glyph.face, glyph.form, size, shift, stroke, width * size});
    };
    // Only the addresses are kept, so the pictures have to outlive this list.
    letters.push_back({picture(FontFace::Stroke::Bold, weight),
                       outlineWidth > 0 ? picture(FontFace::Stroke::Outline, outlineWidth) : nullptr, place,
                       glyph.letter, glyph.style});
  }
  // The end counts the letters of all lines so far; a line of blanks repeats the end of the one
  // before.
  lines.push_back({start, letters.size()});
}

Affine TextPicture::LineSpace(const Affine& space, Vector2 start) const {
  const Vector2 origin = space.Point(start);
  // Whole pixels only help in a space that is neither turned nor mirrored and has the scale the
  // letters were composed for. Otherwise the line is drawn as smooth ones are.
  const bool isExact = places == Places::Exact && space.x.y == 0 && space.y.x == 0 &&
                       IsNear(space.x.x, pixelsPerUnit) && IsNear(space.y.y, pixelsPerUnit);
  if (isExact) return {.origin = {std::round(origin.x), std::round(origin.y), 0}};
  // Places are in pixels already, so the axes lose that factor: a scale of 3, composed at 2 pixels
  // per unit, leaves 1.5.
  return {space.x / pixelsPerUnit, space.y / pixelsPerUnit, space.z, Vector3(origin, 0)};
}

// Letters have no colours of their own that the shader could turn grey.
static Color Shaded(Color color, const Look& look) {
  if (look.mode == LookMode::Grey) color.r = color.g = color.b = color.Lightness();
  return color;
}

void TextPicture::Draw(Painter& painter, const std::vector<RichText::Style>& styles, const Color& color,
                       const Look& look, int32_t letterCount) const {
  const Affine space = painter.Space();
  Look shade = look;
  shade.outlineWidth = 0;  // it is in the glyphs
  if (look.mode == LookMode::Grey || look.mode == LookMode::Silhouette) shade.mode = LookMode::Normal;
  const auto drawAll = [&](GlyphPicture* Letter::*layer, auto colorOf) {
    // Runs on across the lines, as their ends are indices into the one list of letters.
    size_t i = 0;
    std::optional<uint32_t> style;  // of which the paint is
    Paint paint;
    for (const Line& line : lines) {
      painter.SetSpace(LineSpace(space, line.start));
      for (; i < line.end; ++i) {
        const Letter& letter = letters[i];
        GlyphPicture* const picture = letter.*layer;
        // Skips instead of stopping, so letter numbers need not rise along the line.
        if (letter.number >= letterCount || !picture) continue;
        const Region* const region = picture->Show();
        if (!region) continue;
        // Paint is mixed only where the style changes. It starts without a style, so the first
        // letter drawn always mixes one.
        if (style != letter.style) {
          style = letter.style;
          paint = painter.Mix(colorOf(letter.style), shade);
        }
        const Rectangle& place = picture->Place();
        painter.Stamp(Rectangle{letter.place + place.low, letter.place + place.high}, *region, paint);
      }
    }
  };
  // All outlines first: none may cover the letter beside it.
  if (look.outlineWidth > 0) {
    Color outline = Shaded(look.outlineColor, look);
    // The outline fades together with the text.
    outline.a *= color.a;
    drawAll(&Letter::outline, [&](uint32_t) { return outline; });
  }
  drawAll(&Letter::form, [&](uint32_t style) {
    // A style's own colour replaces the text's but still fades with it: 0.8 under an alpha of 0.5
    // gives 0.4.
    const std::optional<Color>& own = styles[style].color;
    return Shaded(own ? Color{own->r, own->g, own->b, own->a * color.a} : color, look);
  });
  // Each line has set a space of its own, so the caller's is put back.
  painter.SetSpace(space);
}

}  // namespace Engine
