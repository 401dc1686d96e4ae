#include "engine/base/TextFormat.h"

#include <charconv>

namespace Engine {
namespace {

template <class Number>
void AppendNumber(std::string& text, Number number) {
  char digits[64];
  const auto end = std::to_chars(digits, digits + sizeof digits, number).ptr;
  text.append(digits, end);
}

void Append(std::string& text, const FormatValue& argument) {
  std::visit(
      [&](const auto& value) {
        using Value = std::decay_t<decltype(value)>;
        if constexpr (std::is_same_v<Value, std::string_view>) {
          text += value;
        } else if constexpr (std::is_same_v<Value, bool>) {
          text += value ? "True" : "False";
        } else {
          AppendNumber(text, value);
        }
      },
      argument.value);
}

}  // namespace

std::string FormatText(std::string_view pattern, std::span<const FormatValue> values) {
  std::string text;
  text.reserve(pattern.size() + 16);
  for (size_t i = 0; i < pattern.size(); ++i) {
    const char letter = pattern[i];
    if ((letter == '{' || letter == '}') && i + 1 < pattern.size() && pattern[i + 1] == letter) {
      text += letter;
      ++i;
      continue;
    }
    const size_t close = letter == '{' ? pattern.find('}', i) : std::string_view::npos;
    if (close == std::string_view::npos) {
      text += letter;
      continue;
    }
    size_t index = 0;
    std::from_chars(pattern.data() + i + 1, pattern.data() + close, index);
    if (index < values.size()) Append(text, values[index]);
    i = close;
  }
  return text;
}

}  // namespace Engine
