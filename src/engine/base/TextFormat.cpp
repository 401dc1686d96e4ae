/*
 * Fills patterns by walking them once: FormatText copies plain text, cuts each place into index
 * and style, and hands the value to Append, which picks a formatter by its type. Numbers go
 * through Decimal, which holds a string of digits and the position of the point, so rounding and
 * padding work on characters and not on binary fractions. Round must come before Text, which cuts
 * surplus decimals without rounding.
 */
#include "engine/base/TextFormat.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/DateText.h"

namespace Engine {
namespace {

// `missing` survives when no number starts the text or when it overflows; what follows the digits
// is ignored, so "12ab" gives 12.
int ToInt(std::string_view digits, int missing) {
  std::from_chars(digits.data(), digits.data() + digits.size(), missing);
  return missing;
}

// A number as decimal digits, so that it is rounded as people read it.
class Decimal {
 public:
  explicit Decimal(double number) { Read(number); }
  explicit Decimal(float number) { Read(number); }
  template <std::integral Number>
  explicit Decimal(Number number) {
    char text[24];
    digits.assign(text, std::to_chars(text, text + sizeof text, number).ptr);
    negative = digits[0] == '-';
    if (negative) digits.erase(0, 1);
    point = static_cast<int>(digits.size());
  }

  // 10.15 is held as 1015 with point 2; for one decimal `kept` is 3, the digit there is 5, and 101
  // becomes 102, read as 10.2. A negative `kept` means that even the first dropped place is a
  // zero, so nothing rounds up.
  void Round(int decimals) {
    const int kept = point + decimals;
    if (kept >= static_cast<int>(digits.size())) return;
    const bool up = kept >= 0 && digits[static_cast<size_t>(kept)] >= '5';
    digits.resize(static_cast<size_t>(std::max(kept, 0)));
    if (!up) return;
    auto place = digits.rbegin();
    while (place != digits.rend() && *place == '9') *place++ = '0';
    if (place != digits.rend()) {
      ++*place;
    } else {
      // Only nines were left, or nothing: 9.96 to one decimal turns 99 into 00, then 100 with
      // point 2, which is 10.0.
      digits.insert(digits.begin(), '1');
      ++point;
    }
  }
  void RoundToDigits(int count) { Round(count - point); }

  // `decimals` below 0: as many as there are.
  std::string Text(int wholeDigits, int decimals, bool grouped) const {
    std::string whole = point > 0 ? digits.substr(0, static_cast<size_t>(point)) : "";
    // Digits may end before the point: 1e20 is a single 1 with point 21 and gets 20 zeros.
    whole.append(static_cast<size_t>(std::max(point, 0)) - whole.size(), '0');
    std::string fraction(static_cast<size_t>(std::max(-point, 0)), '0');
    if (point < static_cast<int>(digits.size()))
      fraction += digits.substr(static_cast<size_t>(std::max(point, 0)));
    if (decimals < 0) {
      // For all zeros the search gives npos, and npos + 1 is 0, so the whole fraction goes.
      fraction.erase(fraction.find_last_not_of('0') + 1);
    } else {
      fraction.resize(static_cast<size_t>(decimals), '0');
    }
    whole.erase(0, whole.find_first_not_of('0'));
    // Keeps the minus off a rounded zero: -0.04 with one decimal gives 0.0.
    const bool zero = whole.empty() && fraction.find_first_not_of('0') == std::string::npos;
    whole.insert(0, static_cast<size_t>(std::max(wholeDigits - static_cast<int>(whole.size()), 0)), '0');
    // From the right: 1234567 gets a comma at 4, then at 1.
    for (size_t i = whole.size(); grouped && i > 3; i -= 3) whole.insert(i - 3, ",");
    return (negative && !zero ? "-" : "") + whole + (fraction.empty() ? "" : "." + fraction);
  }

 private:
  template <class Number>
  void Read(Number number) {
    char text[40];
    const char* const end =
        std::to_chars(text, text + sizeof text, number, std::chars_format::scientific).ptr;
    const char* const exponent = std::find(text, const_cast<char*>(end), 'e');
    negative = text[0] == '-';
    std::copy_if(text, const_cast<char*>(exponent), std::back_inserter(digits),
                 [](char letter) { return letter >= '0' && letter <= '9'; });
    // from_chars takes a minus but no plus, so the plus is skipped. One digit precedes the point
    // in scientific form, hence + 1: 5e-02 gives point -1.
    point = ToInt({exponent + (exponent[1] == '+' ? 2 : 1), end}, 0) + 1;
  }

  bool negative = false;
  std::string digits;
  int point = 0;  // so many digits stand before the decimal point
};

template <class Number>
std::string NumberText(Number number, std::string_view style) {
  if constexpr (std::is_floating_point_v<Number>) {
    // These have no digits for Decimal to read.
    if (!std::isfinite(number)) return std::isnan(number) ? "NaN" : number > 0 ? "Infinity" : "-Infinity";
  }
  Decimal decimal(number);
  const char kind = style.empty() ? '\0' : style[0];
  if (kind == '\0') {
    // Hides binary noise: the double 0.30000000000000004 shows as 0.3.
    if (std::is_floating_point_v<Number>) decimal.RoundToDigits(sizeof(Number) == 4 ? 7 : 15);
    return decimal.Text(1, -1, false);
  }
  if (kind == '0') {
    const size_t whole = std::min(style.find('.'), style.size());
    const int decimals = whole == style.size() ? 0 : static_cast<int>(style.size() - whole - 1);
    decimal.Round(decimals);
    return decimal.Text(static_cast<int>(whole), decimals, false);
  }
  if constexpr (std::is_integral_v<Number>) {
    if (kind == 'D') return decimal.Text(ToInt(style.substr(1), 1), 0, false);
    if (kind == 'X' || kind == 'x') {
      char text[20];
      // A negative number appears in two's complement with 64 bits: -1 gives sixteen f.
      std::string hex(text, std::to_chars(text, text + sizeof text, static_cast<uint64_t>(number), 16).ptr);
      if (kind == 'X') {
        for (char& letter : hex) letter = letter >= 'a' ? static_cast<char>(letter - 'a' + 'A') : letter;
      }
      const size_t length = static_cast<size_t>(std::max(ToInt(style.substr(1), 1), 1));
      return std::string(length - std::min(length, hex.size()), '0') + hex;
    }
  }
  const int decimals = ToInt(style.substr(1), 2);
  decimal.Round(decimals);
  return decimal.Text(1, decimals, kind == 'N' || kind == 'n');
}

void Append(std::string& text, const FormatValue& argument, std::string_view style) {
  std::visit(
      [&](const auto& value) {
        using Value = std::decay_t<decltype(value)>;
        if constexpr (std::is_same_v<Value, std::string_view>) {
          text += value;
        } else if constexpr (std::is_same_v<Value, bool>) {
          text += value ? "True" : "False";
        } else if constexpr (std::is_same_v<Value, DateTime>) {
          text += DateText(value, style.empty() ? generalDate : style);
        } else if constexpr (std::is_same_v<Value, TimeSpan>) {
          text += TimeText(value, style.empty() ? "hh:mm:ss" : style);
        } else {
          text += NumberText(value, style);
        }
      },
      argument.value);
}

}  // namespace

std::string FormatText(std::string_view pattern, std::span<const FormatValue> values) {
  std::string text;
  // A short one needs no memory of its own.
  if (pattern.size() > text.capacity()) text.reserve(pattern.size() + 16);
  for (size_t i = 0; i < pattern.size(); ++i) {
    const char letter = pattern[i];
    if ((letter == '{' || letter == '}') && i + 1 < pattern.size() && pattern[i + 1] == letter) {
      text += letter;
      ++i;
      continue;
    }
    const size_t close = letter == '{' ? pattern.find('}', i) : std::string_view::npos;
    // An unclosed { and a single } are copied as they stand.
    if (close == std::string_view::npos) {
      text += letter;
      continue;
    }
    const std::string_view place = pattern.substr(i + 1, close - i - 1);
    const size_t colon = std::min(place.find(':'), place.size());
    const int index = ToInt(place.substr(0, colon), -1);
    if (index < 0) {
      text += pattern.substr(i, close - i + 1);  // no place for a value: "{name}"
    } else if (static_cast<size_t>(index) < values.size()) {
      // Without a colon, `colon` is the size of `place`; the min keeps substr from throwing past
      // the end.
      Append(text, values[static_cast<size_t>(index)], place.substr(std::min(colon + 1, place.size())));
    }
    i = close;
  }
  return text;
}

}  // namespace Engine
