#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/Member.h"
#include "engine/base/ReadError.h"

namespace Engine {

// A value of free JSON, for texts without a class of their own. Objects keep the order of their keys. Asking
// a value for something that it isn't gives none, 0, false or empty text.
class Json {
 public:
  using List = std::vector<Json>;
  using Map = std::vector<std::pair<std::string, Json>>;

  Json();
  Json(const Json&);
  Json(Json&&) noexcept;
  Json& operator=(const Json&);
  Json& operator=(Json&&) noexcept;
  ~Json();

  Json(std::nullptr_t) {}
  Json(std::same_as<bool> auto value) : value(value) {}
  template <std::integral Number>
  requires(!std::same_as<Number, bool>) Json(Number value) : value(static_cast<int64_t>(value)) {}
  Json(float value);
  Json(double value) : value(value) {}
  Json(std::string value) : value(std::move(value)) {}
  Json(std::string_view value) : value(std::string(value)) {}
  Json(const char* value) : value(std::string(value)) {}
  Json(List value) : value(std::move(value)) {}
  Json(Map value) : value(std::move(value)) {}

  // Throws ReadError for text that isn't JSON.
  static Json Parse(std::string_view text);

  // In one line without blanks.
  std::string Write() const;

  bool Empty() const { return std::holds_alternative<std::monostate>(value); }

  // The value when it is a bool, int64_t, double, std::string, List or Map; else null.
  template <class T>
  const T* As() const {
    return std::get_if<T>(&value);
  }

  bool Flag() const { return As<bool>() && *As<bool>(); }
  int64_t Integer() const;  // also of a text that holds a number
  double Number() const;    // also of a text that holds a number
  const std::string& Text() const;
  const List& Items() const;
  const Map& Entries() const;

  const Json& operator[](std::string_view key) const;
  const Json& operator[](size_t position) const;

  // Adds a key to an object or replaces its value; anything else becomes an object first.
  void Set(std::string_view key, Json entry);

  bool operator==(const Json&) const = default;

 private:
  void Append(std::string& out) const;

  std::variant<std::monostate, bool, int64_t, double, std::string, List, Map> value;
};

namespace JsonDetail {
void Read(const Json& json, const ValueType& type, void* value);
void Write(std::string& out, const ValueType& type, const void* value);
}  // namespace JsonDetail

// Reads a record, a list, a map or a single value. Members that are missing or null keep the value that a
// fresh record has; unknown ones are ignored. Throws ReadError for everything that doesn't fit.
template <class T>
T ReadJson(const Json& json) {
  T value{};
  JsonDetail::Read(json, typeOf<T>, &value);
  return value;
}
template <class T, std::convertible_to<std::string_view> Text>
T ReadJson(const Text& text) {
  return ReadJson<T>(Json::Parse(text));
}

// In one line without blanks; the members of a record in the order of its list.
template <class T>
std::string WriteJson(const T& value) {
  std::string text;
  JsonDetail::Write(text, typeOf<T>, &value);
  return text;
}

}  // namespace Engine
