#pragma once

#include <span>
#include <vector>

#include "engine/text/ShapedText.h"

namespace Engine {

// A text cut into lines that fit a width, at a size. Measures are units of the label's own space.
class TextLines {
 public:
  struct Line {
    size_t first, end;   // glyphs
    float width;         // without the blanks at its end
    float above, below;  // from the line that the letters stand on
  };

  // An infinite width gives one line for each paragraph.
  void Cut(const ShapedText& text, const Font& font, float fontSize, float widest);

  // Moves the ends of lines to where a reader would pause, without more lines. They become about equally long
  // when that is wanted, or where the last one of a paragraph would be very short.
  void Arrange(const ShapedText& text, const Font& font, float widest, bool evenly);

  const std::vector<Line>& Lines() const { return lines; }
  float FontSize() const { return fontSize; }
  Vector2 Size() const { return size; }

  // Whether a word was too long for a line and had to be cut between its letters.
  bool CutWords() const { return cutWords; }

 private:
  Line Measure(const ShapedText& text, const Font& font, size_t first, size_t end) const;
  void Add(const Line& line);
  void ArrangeParagraph(const ShapedText& text, const Font& font, std::span<Line> paragraph, float widest,
                        bool evenly);

  std::vector<Line> lines;
  float fontSize = 0;
  Vector2 size{0, 0};
  bool cutWords = false;
};

}  // namespace Engine
