#pragma once

#include <algorithm>
#include <array>
#include <concepts>
#include <cstddef>
#include <string_view>
#include <type_traits>
#include <utility>

namespace Engine {

// Enumerations that data can name offer their names beside their definition, mostly as the code writes them:
//
//   enum class Side { Left, Right };
//   constexpr auto NamesOf(Side) { return NamesInCode<Side>(); }
//
// or else as the data writes them: `return Names<Side>({{"left", Side::Left}, {"right", Side::Right}});`
template <class T>
struct ValueName {
  std::string_view name;
  T value;
};

template <class T, size_t count>
constexpr std::array<ValueName<T>, count> Names(const ValueName<T> (&names)[count]) {
  return std::to_array(names);
}

// For enumerations that count up from 0: `return NamesInOrder<Side>("left", "right");`
template <class T, class... Texts>
constexpr std::array<ValueName<T>, sizeof...(Texts)> NamesInOrder(Texts... names) {
  int number = 0;
  return {ValueName<T>{names, static_cast<T>(number++)}...};
}

namespace ValueNamesDetail {

// The compiler tells them: "... [with auto ...values = {Game::Side::Left, (Game::Side)1, ...}; ...".
template <auto... values>
constexpr std::string_view Written() {
  return __PRETTY_FUNCTION__;
}

// Those below `end`, by their numbers; empty where the enumeration has none.
template <class T, int end>
constexpr auto byNumber = []<int... numbers>(std::integer_sequence<int, numbers...>) {
  std::string_view rest = Written<static_cast<T>(numbers)...>();
  rest.remove_prefix(rest.find('{') + 1);
  std::array<std::string_view, end> names;
  for (std::string_view& name : names) {
    const std::string_view value = rest.substr(0, rest.find_first_of(",}"));
    if (value.front() != '(') name = value.substr(value.rfind(':') + 1);
    rest.remove_prefix(std::min(value.size() + 2, rest.size()));
  }
  return names;
}
(std::make_integer_sequence<int, end>());

}  // namespace ValueNamesDetail

// All values from 0 to 63, or only those before `end`.
template <class T, T end = static_cast<T>(64)>
constexpr auto NamesInCode() {
  constexpr auto& all = ValueNamesDetail::byNumber<T, static_cast<int>(end)>;
  std::array<ValueName<T>, all.size() - std::ranges::count(all, "")> names;
  size_t place = 0;
  for (size_t number = 0; number < all.size(); ++number) {
    if (!all[number].empty()) names[place++] = {all[number], static_cast<T>(number)};
  }
  return names;
}

template <class T>
concept NamedEnumeration = std::is_enum_v<T> && requires(T value) {
  NamesOf(value);
};

// Name of a value; empty for one without a name.
template <NamedEnumeration T>
constexpr std::string_view NameOf(T value) {
  constexpr auto names = NamesOf(T{});
  const auto found = std::ranges::find(names, value, &ValueName<T>::value);
  return found == names.end() ? std::string_view() : found->name;
}

// Finds a value by its name; false leaves `value` unchanged.
template <NamedEnumeration T>
constexpr bool ValueByName(std::string_view name, T& value) {
  constexpr auto names = NamesOf(T{});
  const auto found = std::ranges::find(names, name, &ValueName<T>::name);
  if (found == names.end()) return false;
  value = found->value;
  return true;
}

}  // namespace Engine
