#pragma once

#include <vector>

#include "engine/render/Look.h"
#include "engine/scene/Affine.h"
#include "engine/text/Font.h"
#include "engine/text/TextLines.h"

namespace Engine {

class GlyphPicture;
class Painter;

// A text as it is drawn: pictures of its letters at their places. Composed for one pixel size, and kept until
// the text changes or that size does not suit any more.
class TextPicture {
 public:
  enum class Places {
    Exact,   // on whole pixels, for texts at their true size
    Smooth,  // for those that are scaled
  };

  void Clear(float pixelsPerUnit, Places places);
  // A line begins at its start, in the label's own space. Stroke widths are parts of the letters' size.
  void AddLine(const ShapedText& text, const TextLines& lines, const TextLines::Line& line, Vector2 start,
               float weight, float outlineWidth);

  // Draws the first so many letters, in the painter's present space.
  void Draw(Painter& painter, const std::vector<RichText::Style>& styles, const Color& color,
            const Look& look, int32_t letterCount) const;

 private:
  struct Letter {
    GlyphPicture* form;
    GlyphPicture* outline;  // null without one
    Vector2 place;          // pixels from the line's start
    int32_t number;
    uint16_t style;
  };
  struct Line {
    Vector2 start;
    size_t end;  // behind its last letter
  };

  // The space in which a line's pixels lie.
  Affine LineSpace(const Affine& space, Vector2 start) const;

  std::vector<Letter> letters;
  std::vector<Line> lines;
  float pixelsPerUnit = 0;
  Places places = Places::Smooth;
};

}  // namespace Engine
