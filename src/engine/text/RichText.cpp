#include "engine/text/RichText.h"

#include "engine/base/AttributeValue.h"
#include "engine/base/Encoding.h"

namespace Engine {
namespace {

// What the tags that are open at a place say, the innermost last.
struct OpenTags {
  std::vector<Color> colors;
  std::vector<float> sizes;

  // Takes one tag, without its brackets. False for what is no tag.
  bool Take(std::string_view tag) {
    if (tag == "/color") return Close(colors);
    if (tag == "/size") return Close(sizes);
    if (tag.starts_with("color=")) {
      const auto color = Color::Parse(tag.substr(6));
      if (color) colors.push_back(*color);
      return color.has_value();
    }
    float size = 0;
    if (!tag.starts_with("size=") || !ReadAttribute(tag.substr(5), size) || size <= 0) return false;
    sizes.push_back(size);
    return true;
  }

  RichText::Style StyleFrom(size_t letter) const {
    return {static_cast<uint32_t>(letter), colors.empty() ? std::nullopt : std::optional(colors.back()),
            sizes.empty() ? 0 : sizes.back()};
  }

 private:
  template <class T>
  static bool Close(std::vector<T>& open) {
    if (!open.empty()) open.pop_back();
    return true;
  }
};

}  // namespace

void RichText::Read(std::string_view text) {
  letters.clear();
  styles.clear();
  OpenTags open;
  styles.push_back(open.StyleFrom(0));
  while (!text.empty()) {
    const size_t end = text[0] == '<' ? text.find('>') : std::string_view::npos;
    if (end != std::string_view::npos && open.Take(text.substr(1, end - 1))) {
      text.remove_prefix(end + 1);
      if (styles.back().first == letters.size()) styles.pop_back();
      styles.push_back(open.StyleFrom(letters.size()));
    } else if (const char32_t letter = TakeCharacter(text); letter != '\r') {
      letters.push_back(letter);
    }
  }
}

// An invisible letter behind each bracket leaves no tag whole.
std::string Plain(std::string_view text) {
  constexpr std::string_view wordJoiner = "\u2060";
  std::string plain;
  plain.reserve(text.size());
  for (const char letter : text) {
    plain += letter;
    if (letter == '<') plain += wordJoiner;
  }
  return plain;
}

}  // namespace Engine
