#pragma once

#include <span>
#include <vector>

#include "engine/text/ShapedText.h"

namespace Engine {

// Finds where the lines of a paragraph end best: where a reader would pause, and with lines of the wanted
// width.
class LineEnds {
 public:
  struct Wanted {
    size_t lines;
    float widest, ideal;  // widths are parts of the text's base size
    bool lastMayBeShorter;
  };

  // One end for each line, good until the next call; empty when they don't fit.
  std::span<const size_t> Choose(std::span<const ShapedText::Glyph> paragraph, const Wanted& wanted);

 private:
  // Where a line may end.
  struct Place {
    size_t end = 0;                   // glyphs before it
    float width = 0, solidWidth = 0;  // of all before it, with and without the blanks there
    float cost = 0;                   // of ending a line there
  };
  // The best way to fill so many lines up to a place.
  struct Way {
    float cost;
    size_t lastStart;  // the place at which its last line begins
  };

  void FindPlaces(std::span<const ShapedText::Glyph> paragraph);
  Way Best(size_t line, size_t place, const Wanted& wanted) const;

  std::vector<Place> places;
  std::vector<Way> ways;  // for each line one for each place
  std::vector<size_t> ends;
};

}  // namespace Engine
