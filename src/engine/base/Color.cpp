/*
 * Converts colours between hexadecimal text and floats, one byte per part.
 */
#include "engine/base/Color.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>

namespace Engine {

std::optional<Color> Color::Parse(std::string_view text) {
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return {};
  Color color;
  float* const parts[] = {&color.r, &color.g, &color.b, &color.a};
  // `i` is 1, 3, 5 and perhaps 7, so `i / 2` picks r, g, b, a; without the last pair alpha stays
  // 1.
  for (size_t i = 1; i < text.size(); i += 2) {
    uint8_t part = 0;
    const char* end = text.data() + i + 2;
    // Stopping early means a character that is no hex digit, as in "1g".
    if (std::from_chars(text.data() + i, end, part, 16).ptr != end) return {};
    *parts[i / 2] = static_cast<float>(part) / 255;
  }
  return color;
}

std::string Color::ToText() const {
  static constexpr char digits[] = "0123456789abcdef";
  std::string text = "#";
  for (const float part : {r, g, b, a}) {
    const int value = static_cast<int>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255));
    text += digits[value / 16];
    text += digits[value % 16];
  }
  // The text has nine characters here, so a final "ff" is the alpha; 0.999 also rounds to it and
  // is left out.
  if (text.ends_with("ff")) text.resize(7);
  return text;
}

}  // namespace Engine
