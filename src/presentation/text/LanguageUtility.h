#pragma once

#include <concepts>
#include <cstdint>
#include <string>

#include "engine/base/TextFormat.h"

namespace Nuvor::Framework {

// What the game says and writes in the chosen language.
class LanguageUtility {
 public:
  // A text by its number. 0 gives "No Id", and an id that doesn't exist an empty text and a line in the log.
  static const std::string& ToWords(uint32_t id);
  static const std::string& ToWords(int32_t id) { return ToWords(static_cast<uint32_t>(id)); }
  // The same with its places {0}, {1} filled. Whole numbers are written as by Number.
  template <class First, class... Others>
  static std::string ToWords(uint32_t id, const First& first, const Others&... others) {
    return Engine::Format(ToWords(id), Written(first), Written(others)...);
  }

  // 1,234,567, or 1.234.567 where that is the custom.
  static std::string Number(int64_t number);
  // A number with a fraction, "12.5K", as 12,5K where that is the custom; a share of 1 as 6.09%.
  static std::string Fraction(std::string number);
  static std::string Percent(float share) { return Fraction(Engine::Format("{0:0.00}%", share * 100)); }
  // The two largest parts of a length of time: 7h 59m, 12m 30s, 8h. Less than nothing counts as nothing.
  static std::string Duration(int64_t seconds);
  // The player's own date and time, without seconds.
  static std::string Date(int64_t seconds);

 private:
  static std::string Written(const std::integral auto& number) { return Number(number); }
  template <class T>
  static const T& Written(const T& value) {
    return value;
  }
};

}  // namespace Nuvor::Framework
