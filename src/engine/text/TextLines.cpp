#include "engine/text/TextLines.h"

#include <algorithm>

#include "engine/text/Font.h"

namespace Engine {

void TextLines::Cut(const ShapedText& text, const Font& font, float newSize, float widest) {
  using Break = ShapedText::Break;
  fontSize = newSize;
  size = Vector2(0);
  cutWords = false;
  lines.clear();
  const auto& glyphs = text.Glyphs();
  if (glyphs.empty()) return;

  // An element that was made as wide as its text must hold it in one line, whatever was rounded on the way.
  constexpr float tolerance = 0.05f;
  const float limit = (widest + tolerance) / fontSize;
  size_t first = 0, lastBreak = 0;
  float width = 0;
  for (size_t i = 0; i < glyphs.size(); ++i) {
    const ShapedText::Glyph& glyph = glyphs[i];
    width += glyph.advance;
    if (width > limit && !glyph.isBlank) {
      size_t end = lastBreak;
      if (end <= first) {
        end = i;
        while (end > first && !glyphs[end].startsLetter) --end;
        cutWords = cutWords || end > first;
      }
      if (end > first) {
        Add(text, font, first, end);
        first = end;
        i = end - 1;
        width = 0;
        continue;
      }
    }
    if (glyph.breakAfter != Break::Never) lastBreak = i + 1;
    if (glyph.breakAfter == Break::Forced) {
      Add(text, font, first, i + 1);
      first = i + 1;
      width = 0;
    }
  }
  Add(text, font, first, glyphs.size());
}

void TextLines::Add(const ShapedText& text, const Font& font, size_t first, size_t end) {
  const auto& glyphs = text.Glyphs();
  float width = 0, solidWidth = 0, scale = first == end ? 1 : 0;
  for (size_t i = first; i < end; ++i) {
    width += glyphs[i].advance;
    if (!glyphs[i].isBlank) solidWidth = width;
    scale = std::max(scale, glyphs[i].scale);
  }
  // Capital letters and Chinese ones stand in the middle of their line.
  const float above = (font.lineHeight + font.CapitalHeight()) / 2;
  const Line line{first, end, solidWidth * fontSize, above * scale * fontSize,
                  (font.lineHeight - above) * scale * fontSize};
  lines.push_back(line);
  size = {std::max(size.x, line.width), size.y + line.above + line.below};
}

}  // namespace Engine
