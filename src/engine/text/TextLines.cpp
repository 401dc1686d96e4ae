/*
 * Cuts shaped glyphs greedily into lines that fit a width, and can then move the line ends within
 * each paragraph. Cut has to come first, since Arrange works on the lines, the size and the
 * cut-word mark that it leaves. Both get their lines from Measure, which turns glyph advances,
 * given in parts of the font size, into units. Lines hold only glyph indices, so Arrange needs the
 * same text and font that Cut was given.
 */
#include "engine/text/TextLines.h"

#include <algorithm>

#include "engine/text/Font.h"
#include "engine/text/LineEnds.h"

namespace Engine {
namespace {

// An element that was made as wide as its text must hold it in one line, whatever was rounded on the way.
constexpr float tolerance = 0.05f;

// The glyph with which the letter begins that this one belongs to; not before `first`.
size_t StartOfLetter(std::span<const ShapedText::Glyph> glyphs, size_t glyph, size_t first) {
  while (glyph > first && !glyphs[glyph].startsLetter) --glyph;
  return glyph;
}

}  // namespace

void TextLines::Cut(const ShapedText& text, const Font& font, float newSize, float widest) {
  using Break = ShapedText::Break;
  fontSize = newSize;
  size = Vector2(0);
  cutWords = false;
  lines.clear();
  const auto& glyphs = text.Glyphs();
  if (glyphs.empty()) return;

  // Advances are parts of the font size, so the limit becomes one too: 300 units at size 20 give
  // 300.05 / 20 = 15.0025. An infinite width stays infinite, and then only forced breaks end a
  // line.
  const float limit = (widest + tolerance) / fontSize;
  size_t first = 0, lastBreak = 0, lastInWord = 0;
  float width = 0;
  const auto endLine = [&](size_t end) {
    Add(Measure(text, font, first, end));
    first = end;
    width = 0;
  };
  for (size_t i = 0; i < glyphs.size(); ++i) {
    const ShapedText::Glyph& glyph = glyphs[i];
    width += glyph.advance;
    // A blank may pass the limit without ending the line, because Measure leaves blanks at the end
    // out of the width.
    if (width > limit && !glyph.isBlank) {
      // Both marks are indices behind a glyph and are never reset. One that is not beyond `first`
      // belongs to an earlier line and does not count. A break between words wins even over a
      // later one within a word.
      const size_t pause = lastBreak > first ? lastBreak : lastInWord;
      const size_t end = pause > first ? pause : StartOfLetter(glyphs, i, first);
      // When not even the first letter fits, `end` equals `first`. The letter then stays and
      // sticks out, as cutting here would add empty lines forever.
      if (end > first) {
        cutWords = cutWords || pause <= first;
        endLine(end);
        // The glyphs behind the cut are measured again for the next line: a cut at 5, found at
        // glyph 8, goes on with glyph 5 and a width of 0.
        i = end - 1;
        continue;
      }
    }
    if (glyph.breakAfter >= Break::Allowed) lastBreak = i + 1;
    if (glyph.breakAfter == Break::InWord) lastInWord = i + 1;
    if (glyph.breakAfter == Break::Forced) endLine(i + 1);
  }
  // A forced break on the last glyph leaves `first` at the end, so an empty last line is added
  // here.
  Add(Measure(text, font, first, glyphs.size()));
}

TextLines::Line TextLines::Measure(const ShapedText& text, const Font& font, size_t first, size_t end) const {
  const auto& glyphs = text.Glyphs();
  // An empty line has no glyph to give it a scale; with 1 it keeps its normal height.
  float width = 0, solidWidth = 0, scale = first == end ? 1 : 0;
  for (size_t i = first; i < end; ++i) {
    width += glyphs[i].advance;
    if (!glyphs[i].isBlank) solidWidth = width;
    scale = std::max(scale, glyphs[i].scale);
  }
  // Capital letters and Chinese ones stand in the middle of their line.
  const float above = (font.lineHeight + font.CapitalHeight()) / 2;
  return {first, end, solidWidth * fontSize, above * scale * fontSize,
          (font.lineHeight - above) * scale * fontSize};
}

void TextLines::Add(const Line& line) {
  lines.push_back(line);
  size = {std::max(size.x, line.width), size.y + line.above + line.below};
}

void TextLines::Arrange(const ShapedText& text, const Font& font, float widest, bool evenly) {
  if (lines.size() < 2 || cutWords) return;
  for (size_t first = 0, i = 0; i < lines.size(); ++i) {
    // Each line but the last holds at least one glyph, so `end - 1` is a valid index wherever it
    // is read.
    const bool endsParagraph =
        i + 1 == lines.size() || text.Glyphs()[lines[i].end - 1].breakAfter == ShapedText::Break::Forced;
    if (!endsParagraph) continue;
    ArrangeParagraph(text, font, std::span(lines).subspan(first, i + 1 - first), widest, evenly);
    first = i + 1;
  }
  size = Vector2(0);
  for (const Line& line : lines) size = {std::max(size.x, line.width), size.y + line.above + line.below};
}

void TextLines::ArrangeParagraph(const ShapedText& text, const Font& font, std::span<Line> paragraph,
                                 float widest, bool evenly) {
  constexpr size_t longText = 4;  // whose right edge should look straight
  // `size` is still that of the whole text before any line moved. If it is 300 wide, a last line
  // of 80 is below 100 and makes the paragraph even.
  const bool isEven = evenly || paragraph.back().width < size.x / 3;
  if (paragraph.size() < 2 || (!isEven && paragraph.size() >= longText)) return;
  const size_t first = paragraph.front().first;
  float width = 0;
  for (const Line& line : paragraph) width += line.width;
  // The ideal width is in parts of the font size as well. Even lines aim at the mean: 300, 300 and
  // 60 give 220, which is 11 at size 20.
  const LineEnds::Wanted wanted{
      .lines = paragraph.size(),
      .widest = (widest + tolerance) / fontSize,
      .ideal = (isEven ? width / static_cast<float>(paragraph.size()) : widest) / fontSize,
      .lastMayBeShorter = !isEven};
  static LineEnds& lineEnds = *new LineEnds;
  const auto glyphs = std::span(text.Glyphs()).subspan(first, paragraph.back().end - first);
  size_t start = first;
  // The ends count from the paragraph's first glyph, so `first` is added back. They overwrite the
  // paragraph's own lines, so there must not be more of them than lines.
  for (size_t i = 0; const size_t end : lineEnds.Choose(glyphs, wanted)) {
    paragraph[i++] = Measure(text, font, start, first + end);
    start = first + end;
  }
}

}  // namespace Engine
