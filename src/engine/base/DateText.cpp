/*
 * Writes and reads dates by a pattern. `Pattern` cuts the pattern into fields and literal letters,
 * one at a time, and both directions walk through these parts: `Write` appends the text of each,
 * `ReadPart` takes it off the front of the input. `NumberOf` serves both, as it points to the
 * number in a `LocalTime` that a field stands for. Reading ends with a check that the date exists.
 */
#include "engine/base/DateText.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdlib>
#include <optional>

namespace Engine {
namespace {

constexpr std::array<std::string_view, 7> days = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
constexpr std::array<std::string_view, 12> months = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                                     "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};

// One field ("yyyy") or one letter that stands for itself.
struct Part {
  std::string_view field;
  char letter = 0;
};

class Pattern {
 public:
  explicit Pattern(std::string_view text) : rest(text) {}

  // None at the end.
  std::optional<Part> Next() {
    // Quotes only switch the mode and yield no part; a loop, since several may follow one another.
    while (rest.starts_with('\'')) {
      quoted = !quoted;
      rest.remove_prefix(1);
    }
    if (rest.empty()) return {};
    const char letter = rest[0];
    // Takes the backslash with the letter after it and keeps the letter. A backslash at the very
    // end stands for itself.
    if (!quoted && letter == '\\' && rest.size() > 1) return Part{{}, Take(2)[1]};
    if (quoted || std::string_view("yMdHhmsfz").find(letter) == std::string_view::npos)
      return Part{{}, Take(1)[0]};
    // A field is a run of one letter: "yyyyMMdd" gives yyyy, MM and dd. A run up to the end finds
    // no other letter, hence the minimum.
    return Part{Take(std::min(rest.find_first_not_of(letter), rest.size()))};
  }

 private:
  std::string_view Take(size_t length) {
    const std::string_view taken = rest.substr(0, length);
    rest.remove_prefix(length);
    return taken;
  }

  std::string_view rest;
  bool quoted = false;
};

// The number that a field shows; none for names and offsets.
int* NumberOf(LocalTime& time, std::string_view field) {
  // Three letters mean a name or an offset (ddd, MMM, zzz); only fff is a number.
  if (field.size() == 3 && field != "fff") return nullptr;
  switch (field[0]) {
    case 'y':
      return &time.year;
    case 'M':
      return &time.month;
    case 'd':
      return &time.day;
    case 'H':
    case 'h':
      return &time.hour;
    case 'm':
      return &time.minute;
    case 's':
      return &time.second;
    case 'f':
      return &time.millisecond;
    default:
      return nullptr;
  }
}

std::string Write(LocalTime time, Pattern pattern) {
  std::string text;
  while (const auto part = pattern.Next()) {
    if (part->field.empty()) {
      text += part->letter;
    } else if (const int* number = NumberOf(time, part->field)) {
      const std::string digits = std::to_string(*number);
      // Pads to the width of the field, 7 in "dd" becoming "07". The minimum keeps the unsigned
      // difference from wrapping when the number is longer; it is then written in full.
      text.append(part->field.size() - std::min(digits.size(), part->field.size()), '0') += digits;
    } else if (part->field == "ddd") {
      text += days[static_cast<size_t>(time.weekDay)];
    } else if (part->field == "MMM") {
      text += months[static_cast<size_t>(time.month - 1)];
    }
  }
  return text;
}

bool ReadNumber(std::string_view& text, size_t length, int& number) {
  const std::string_view digits = text.substr(0, length);
  // Needs exactly `length` digits, so neither "7" nor "+7" fits "dd". On failure the text stays as
  // it was.
  if (digits.size() < length || digits.find_first_not_of("0123456789") != std::string_view::npos)
    return false;
  std::from_chars(digits.data(), digits.data() + length, number);
  text.remove_prefix(length);
  return true;
}

bool ReadOffset(std::string_view& text, TimeSpan& offset) {
  const char sign = text.empty() ? '\0' : text[0];
  if (sign != '+' && sign != '-') return false;
  text.remove_prefix(1);
  int hours = 0, minutes = 0;
  if (!ReadNumber(text, 2, hours)) return false;
  // The colon is optional: "+02:00" and "+0200" read alike.
  if (text.starts_with(':')) text.remove_prefix(1);
  if (!ReadNumber(text, 2, minutes)) return false;
  // Signed milliseconds: "-05:30" gives 330 x -60'000 = -19'800'000.
  offset.milliseconds = (hours * 60 + minutes) * (sign == '-' ? -60'000 : 60'000);
  return true;
}

template <size_t count>
bool ReadName(std::string_view& text, const std::array<std::string_view, count>& names, int& position) {
  // Names must match in case as well, and `position` counts from 0.
  const auto found = std::ranges::find(names, text.substr(0, 3));
  if (found == names.end()) return false;
  position = static_cast<int>(found - names.begin());
  text.remove_prefix(3);
  return true;
}

bool ReadPart(std::string_view& text, const Part& part, LocalTime& time, TimeSpan& offset) {
  if (part.field.empty()) {
    if (!text.starts_with(part.letter)) return false;
    text.remove_prefix(1);
    return true;
  }
  if (int* number = NumberOf(time, part.field)) return ReadNumber(text, part.field.size(), *number);
  if (part.field == "ddd") return ReadName(text, days, time.weekDay);
  if (part.field != "MMM") return ReadOffset(text, offset);
  if (!ReadName(text, months, time.month)) return false;
  // From the position in the list to the month: "Mar" is found at 2 and becomes 3.
  ++time.month;
  return true;
}

}  // namespace

std::string DateText(DateTime date, std::string_view pattern) {
  return Write(date.Parts(), Pattern(pattern));
}

std::string TimeText(TimeSpan time, std::string_view pattern) {
  constexpr int64_t day = 86'400'000;
  const int64_t length = std::abs(time.milliseconds);
  // The remainder of a day, read as a time on 1 January 1970, gives hours, minutes and seconds.
  // 90'061'000 ms leave 3'661'000, which is 01:01:01, and `day` is then overwritten with the 1
  // whole day.
  LocalTime parts = DateTime{length % day}.Parts();
  parts.day = static_cast<int>(length / day);
  return Write(parts, Pattern(pattern));
}

std::optional<DateTime> ParseDate(std::string_view text, std::string_view pattern) {
  // Fields that the pattern lacks keep the defaults, midnight on 1 January 1970.
  LocalTime time;
  TimeSpan offset;
  Pattern parts(pattern);
  while (const auto part = parts.Next()) {
    if (!ReadPart(text, *part, time, offset)) return {};
  }
  const DateTime date = DateTime::FromParts(time);
  // `FromParts` carries over what is out of range, so converting back reveals it: 30 February 2023
  // returns as 2 March and is refused. Text left over is refused too.
  const LocalTime real = date.Parts();
  const bool valid = text.empty() && real.year == time.year && real.month == time.month &&
                     real.day == time.day && real.hour == time.hour && real.minute == time.minute &&
                     real.second == time.second;
  if (!valid) return {};
  // Local time less its offset is UTC: 12:00 at +02:00 becomes 10:00.
  return date - offset;
}

}  // namespace Engine
