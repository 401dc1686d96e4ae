#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Vector.h"

namespace Engine {

// One face of a font file: the forms of its letters, and how these stand side by side. Opened when it is
// first needed and kept for the whole run; the file is mapped into memory, not read.
class FontFace {
 public:
  // `file` is a path in the package or below the system's folder of fonts; collections hold several faces.
  // Null, with one log line, when there is no such face.
  static const FontFace* Open(const std::string& file, int number);

  FontFace(const FontFace&) = delete;
  ~FontFace();

  bool Has(char32_t letter) const;

  // Whether a letter is a mark, or the like, that goes with the one before it, whatever the face.
  static bool JoinsLetterBefore(char32_t letter);

  // Height of capital letters, like all measures here in parts of the font size.
  float CapitalHeight() const { return capitalHeight; }

  // A form at its place in the line.
  struct Glyph {
    uint32_t form;
    uint32_t letter;  // index of the first letter that it shows; marks stay with the letter that carries them
    float advance;
    Vector2 offset;
  };
  // Sets a part of a text side by side, from left to right. Valid until the next call.
  std::span<const Glyph> Shape(std::u32string_view text, size_t first, size_t count) const;

  enum class Stroke {
    Bold,     // the form, grown on all sides by half the stroke
    Outline,  // the stroke alone
  };
  struct Drawing {
    std::vector<uint8_t> coverage;  // rows from the top
    int width = 0, height = 0;
    int left = 0, top = 0;  // of the upper left corner, from the form's origin; y up
  };
  // Draws a form in pixels, moved to the right by a part of one.
  void Draw(uint32_t form, float size, float shift, Stroke stroke, float strokeWidth, Drawing& drawing) const;

 private:
  struct Libraries;
  explicit FontFace(std::unique_ptr<Libraries> opened);
  static std::unique_ptr<Libraries> OpenFile(const std::string& file, int number);

  std::unique_ptr<Libraries> libraries;
  float capitalHeight;
};

}  // namespace Engine
