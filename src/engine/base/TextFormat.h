#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace Engine {

// One argument of a text pattern. Texts are not copied: they must outlive the call they are made for.
class FormatValue {
 public:
  FormatValue(bool value) : value(value) {}
  FormatValue(float value) : value(value) {}
  FormatValue(double value) : value(value) {}
  FormatValue(std::string_view value) : value(value) {}
  FormatValue(const std::string& value) : value(std::string_view(value)) {}
  FormatValue(const char* value) : value(std::string_view(value ? value : "")) {}
  template <class T>
  requires(std::is_integral_v<T> || std::is_enum_v<T>) FormatValue(T value) {
    if constexpr (std::is_same_v<T, uint64_t>) {
      this->value = value;
    } else {
      this->value = static_cast<int64_t>(value);
    }
  }

  std::variant<bool, int64_t, uint64_t, float, double, std::string_view> value;
};

// Fills the places {0}, {1:N0} ... of a pattern. Superfluous values are ignored, missing ones give empty
// text.
std::string FormatText(std::string_view pattern, std::span<const FormatValue> values);

template <class... Values>
std::string Format(std::string_view pattern, const Values&... values) {
  return FormatText(pattern, std::initializer_list<FormatValue>{FormatValue(values)...});
}

}  // namespace Engine
