#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Record.h"
#include "engine/base/Vector.h"

namespace Engine {

// What a text may refer to beside plain values. Folders with reference types of their own derive from it.
class AttributeContext {
 protected:
  ~AttributeContext() = default;
};

// How a value stands in an attribute of a template: numbers of a vector with blanks, lists with ";",
// colours as #rrggbbaa, enumerations by name. Other folders specialise it for their types with
//   static bool Read(std::string_view text, T& value, const AttributeContext* context);
//   static std::string Write(const T& value);
//   static constexpr bool refers = true;  // only for what needs a context
//   static void Follow(T& value, const AttributeContext* context);  // from an original's parts to the copy's
// Read gives false for text that it doesn't understand and then leaves the value unchanged.
template <class T>
struct AttributeValue;

template <class T>
concept HasAttributeText = requires(T& value) {
  AttributeValue<T>::Read(std::string_view(), value, nullptr);
};

template <HasAttributeText T>
bool ReadAttribute(std::string_view text, T& value, const AttributeContext* context = nullptr) {
  return AttributeValue<T>::Read(text, value, context);
}

template <HasAttributeText T>
std::string WriteAttribute(const T& value) {
  return AttributeValue<T>::Write(value);
}

std::string_view Trim(std::string_view text);

// Cuts off the part up to the next `separator`, or all of it.
std::string_view TakePart(std::string_view& rest, char separator);

// All numbers of a text that holds nothing else, parted by blanks; none when one can't be read.
std::vector<float> ReadNumbers(std::string_view text);

template <class T>
struct PlainAttributeValue {
  static bool Read(std::string_view text, T& value, const AttributeContext*);
  static std::string Write(const T& value);
};

template <>
struct AttributeValue<bool> : PlainAttributeValue<bool> {};
template <>
struct AttributeValue<int32_t> : PlainAttributeValue<int32_t> {};
template <>
struct AttributeValue<uint32_t> : PlainAttributeValue<uint32_t> {};
template <>
struct AttributeValue<int64_t> : PlainAttributeValue<int64_t> {};
template <>
struct AttributeValue<float> : PlainAttributeValue<float> {};
template <>
struct AttributeValue<double> : PlainAttributeValue<double> {};
template <>
struct AttributeValue<std::string> : PlainAttributeValue<std::string> {};
template <>
struct AttributeValue<Color> : PlainAttributeValue<Color> {};
template <>
struct AttributeValue<Vector2> : PlainAttributeValue<Vector2> {};
template <>
struct AttributeValue<Vector3> : PlainAttributeValue<Vector3> {};
template <>
struct AttributeValue<Vector4> : PlainAttributeValue<Vector4> {};

template <NamedEnumeration T>
struct AttributeValue<T> {
  static bool Read(std::string_view text, T& value, const AttributeContext*) {
    return ValueByName(Trim(text), value);
  }
  static std::string Write(const T& value) { return std::string(NameOf(value)); }
};

template <HasAttributeText T>
struct AttributeValue<std::vector<T>> {
  static constexpr bool refers = requires { requires AttributeValue<T>::refers; };

  static bool Read(std::string_view text, std::vector<T>& value, const AttributeContext* context) {
    std::vector<T> list;
    while (!Trim(text).empty()) {
      T entry{};
      if (!AttributeValue<T>::Read(Trim(TakePart(text, ';')), entry, context)) return false;
      list.push_back(std::move(entry));
    }
    value = std::move(list);
    return true;
  }

  static void Follow(std::vector<T>& value, const AttributeContext* context) requires requires(T& entry) {
    AttributeValue<T>::Follow(entry, context);
  }
  {
    for (T& entry : value) AttributeValue<T>::Follow(entry, context);
  }

  static std::string Write(const std::vector<T>& value) {
    std::string text;
    for (const T& entry : value) {
      if (!text.empty()) text += ';';
      text += AttributeValue<T>::Write(entry);
    }
    return text;
  }
};

// A list of lists has no attribute text.
template <class T>
struct AttributeValue<std::vector<std::vector<T>>>;

}  // namespace Engine
