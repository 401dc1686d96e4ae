#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/text/FontFace.h"
#include "engine/text/RichText.h"

namespace Engine {

class Font;

// A text as a row of letter forms, before it is cut into lines. Depends on the font, but neither on the size
// nor on the room that there is: measures are parts of the base size.
class ShapedText {
 public:
  // InWord: where nothing else helps.
  enum class Break : uint8_t { Never, InWord, Allowed, Forced };

  struct Glyph {
    const FontFace* face = nullptr;  // null when there is nothing to see
    uint32_t form = 0;
    int32_t letter = 0;  // number of the letter that it shows or belongs to
    float scale = 1, advance = 0;
    Vector2 offset{0, 0};
    uint16_t style = 0;         // in Styles()
    bool startsLetter = false;  // a line may be cut before it when nothing else helps
    bool isBlank = false;       // sticks out at the end of a line
    bool endsPhrase = false;    // a reader would pause behind it
    Break breakAfter = Break::Never;
  };

  // Tags with sizes are seen in proportion to the base size.
  void Shape(std::string_view text, const Font& font, float baseSize);

  const std::vector<Glyph>& Glyphs() const { return glyphs; }
  const std::vector<RichText::Style>& Styles() const { return text.styles; }

  // Letters as a reader counts them, blanks included; tags, line breaks and places for breaks are none.
  int LetterCount() const { return letterCount; }

 private:
  void FindBreaks();
  void ShapeRun(const FontFace* face, size_t first, size_t end);
  void Add(Glyph glyph, size_t first, size_t end);

  RichText text;
  std::vector<char> breaks;  // after each letter, as the library tells it
  std::vector<Glyph> glyphs;
  float baseSize = 1;
  int32_t letterCount = 0;
};

}  // namespace Engine
