#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"

namespace Engine {

// A text with its tags taken out: <color=#rrggbb> and </color>, <size=18> and </size>. Tags may lie inside
// each other; one that is left open holds to the end. Everything else in angle brackets is text.
struct RichText {
  struct Style {
    uint32_t first;              // letter from which on it holds
    std::optional<Color> color;  // none: the label's own
    float size;                  // 0: the label's own
  };

  std::u32string letters;
  std::vector<Style> styles;  // at least one, the first begins at letter 0

  // Replaces the contents; their memory is used again.
  void Read(std::string_view text);
};

// A text that others typed, so that it shows as it is and never acts as a tag.
std::string Plain(std::string_view text);

}  // namespace Engine
