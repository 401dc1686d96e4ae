#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// Straight (not premultiplied) colour, each part from 0 to 1. Fresh ones are opaque white.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  bool operator==(const Color&) const = default;

  // As bright as the eye sees it, from 0 to 1.
  float Lightness() const { return 0.299f * r + 0.587f * g + 0.114f * b; }

  // Reads #rrggbb and #rrggbbaa in either case; anything else gives none.
  static std::optional<Color> Parse(std::string_view text);

  // As Parse, but opaque white for anything else.
  static Color FromText(std::string_view text) { return Parse(text).value_or(Color{}); }

  // #rrggbb, or #rrggbbaa unless opaque. Parts beyond 0 to 1 are cut off.
  std::string ToText() const;
};

}  // namespace Engine
