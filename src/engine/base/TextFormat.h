#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "engine/base/DateTime.h"
#include "engine/base/Record.h"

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
  FormatValue(DateTime value) : value(value) {}
  FormatValue(TimeSpan value) : value(value) {}
  template <class T>
  requires(std::is_integral_v<T> || std::is_enum_v<T>) FormatValue(T value) {
    if constexpr (NamedEnumeration<T>) {
      if (const std::string_view name = NameOf(value); !name.empty()) {
        this->value = name;
        return;
      }
    }
    if constexpr (std::is_same_v<T, uint64_t>) {
      this->value = value;
    } else {
      this->value = static_cast<int64_t>(value);
    }
  }

  std::variant<bool, int64_t, uint64_t, float, double, std::string_view, DateTime, TimeSpan> value;
};

// Fills the places {0}, {1:N0} ... of a pattern; {{ and }} give braces. Superfluous values are ignored,
// missing ones give empty text.
//
//   {0}              the value as it is: enumerations by name, real numbers with 7 or 15 digits
//   {0:N0}           1,234,567; N2 with two decimals
//   {0:F1}, {0:0.0}  one decimal; F alone has two
//   {0:00}, {0:D2}   05
//   {0:X2}           0A; x2 gives 0a
//   {0:hh\:mm\:ss}   dates and time spans, see DateText.h
//
// Numbers are rounded half away from zero as they are read: 10.15 gives 10.2.
std::string FormatText(std::string_view pattern, std::span<const FormatValue> values);

template <class... Values>
std::string Format(std::string_view pattern, const Values&... values) {
  return FormatText(pattern, std::initializer_list<FormatValue>{FormatValue(values)...});
}

}  // namespace Engine
