/*
 * Converts plain values to attribute text and back: truth values, numbers, strings, colours and
 * vectors. One pair of templates picks the conversion by type at compile time, and vectors are
 * built from the number helpers. Readers work on local copies and assign only when the whole text
 * was understood, so a failure leaves the caller's value as it was. Trim and TakePart return views
 * into the text they are given, which has to outlive them.
 */
#include "engine/base/AttributeValue.h"

#include <charconv>

namespace Engine {
namespace {

constexpr std::string_view blanks = " \t\r\n";

template <class Number>
bool ReadNumber(std::string_view text, Number& value) {
  text = Trim(text);
  Number number;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // Parsing must reach the end of the text: "1.5" read as an int32_t stops at the point and is
  // refused. Numbers out of range and empty text fail as well.
  if (error != std::errc() || end != text.data() + text.size()) return false;
  value = number;
  return true;
}

template <class Number>
std::string WriteNumber(Number value) {
  char digits[32];
  // Without a given precision to_chars writes the shortest digits that read back as the same
  // value; 32 characters are enough for all types used here.
  return {digits, std::to_chars(digits, digits + sizeof digits, value).ptr};
}

template <class Vector>
bool ReadVector(std::string_view text, Vector& value) {
  Vector vector;
  text = Trim(text);
  for (int i = 0; i < Vector::length(); ++i) {
    // Too few numbers fail here: for "1 2" read as a Vector3 the third part is empty.
    if (!ReadNumber(text.substr(0, text.find_first_of(blanks)), vector[i])) return false;
    // After the last number no blank is found, and the position is cut to the length because
    // substr throws beyond it.
    text = Trim(text.substr(std::min(text.find_first_of(blanks), text.size())));
  }
  // Something is left over when there are more numbers than components.
  if (!text.empty()) return false;
  value = vector;
  return true;
}

template <class Vector>
std::string WriteVector(const Vector& value) {
  std::string text = WriteNumber(value[0]);
  for (int i = 1; i < Vector::length(); ++i) text += ' ' + WriteNumber(value[i]);
  return text;
}

}  // namespace

std::string_view Trim(std::string_view text) {
  const size_t first = text.find_first_not_of(blanks);
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

std::string_view TakePart(std::string_view& rest, char separator) {
  const size_t end = std::min(rest.find(separator), rest.size());
  const std::string_view part = rest.substr(0, end);
  // Skips the separator too, if there is one: "a;b" gives "a" and leaves "b", then gives "b" and
  // leaves nothing. "a;" leaves nothing either, so a loop that runs until the rest is empty sees
  // no empty part at the end.
  rest.remove_prefix(std::min(end + 1, rest.size()));
  return part;
}

template <class T>
bool PlainAttributeValue<T>::Read(std::string_view text, T& value, const AttributeContext*) {
  if constexpr (std::is_same_v<T, bool>) {
    text = Trim(text);
    if (text != "true" && text != "false") return false;
    value = text == "true";
    return true;
  } else if constexpr (std::is_arithmetic_v<T>) {
    return ReadNumber(text, value);
  } else if constexpr (std::is_same_v<T, std::string>) {
    // Strings are the one type kept with the blanks around them.
    value = text;
    return true;
  } else if constexpr (std::is_same_v<T, Color>) {
    const auto color = Color::Parse(Trim(text));
    if (color) value = *color;
    return color.has_value();
  } else {
    return ReadVector(text, value);
  }
}

template <class T>
std::string PlainAttributeValue<T>::Write(const T& value) {
  if constexpr (std::is_same_v<T, bool>) {
    return value ? "true" : "false";
  } else if constexpr (std::is_arithmetic_v<T>) {
    return WriteNumber(value);
  } else if constexpr (std::is_same_v<T, std::string>) {
    return value;
  } else if constexpr (std::is_same_v<T, Color>) {
    return value.ToText();
  } else {
    return WriteVector(value);
  }
}

// The bodies of Read and Write are seen only here, so each type that other files use has to be
// instantiated in this list, or linking fails.
template struct PlainAttributeValue<bool>;
template struct PlainAttributeValue<int32_t>;
template struct PlainAttributeValue<uint32_t>;
template struct PlainAttributeValue<int64_t>;
template struct PlainAttributeValue<float>;
template struct PlainAttributeValue<double>;
template struct PlainAttributeValue<std::string>;
template struct PlainAttributeValue<Color>;
template struct PlainAttributeValue<Vector2>;
template struct PlainAttributeValue<Vector3>;
template struct PlainAttributeValue<Vector4>;

std::vector<float> ReadNumbers(std::string_view text) {
  std::vector<float> numbers;
  // Trimming before each part lets several blanks stand between two numbers; otherwise TakePart
  // would give an empty part, which can't be read.
  for (text = Trim(text); !text.empty(); text = Trim(text)) {
    float number = 0;
    // One bad part discards the numbers before it too, so the caller gets the same empty list as
    // for empty text.
    if (!ReadAttribute(TakePart(text, ' '), number)) return {};
    numbers.push_back(number);
  }
  return numbers;
}

}  // namespace Engine
