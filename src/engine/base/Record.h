#pragma once

#include <algorithm>
#include <array>
#include <concepts>
#include <cstddef>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <utility>

namespace Engine {

// A record is a class that lists its members once; every text and binary form reads that one list:
//
//   struct Slot {
//     int32_t id = 0;
//     std::string name;
//     static constexpr auto Fields() { return FieldList(Field{"id", 1, &Slot::id}, Field{"name", 2,
//     &Slot::name}); }
//   };
//
// A class that continues another's list joins both: `return Graphic::Fields() + FieldList(...)`.

// A member that may be written as it is. The number names it in binary saves: never reuse one.
template <class Owner, class Type>
struct Field {
  using Value = Type;

  const char* name;
  int number;
  Type Owner::*member;

  constexpr const Type& Get(const Owner& record) const { return record.*member; }

  // Lets `edit` change the value in place; gives what `edit` gives.
  template <class Edit>
  constexpr auto Change(Owner& record, Edit&& edit) const {
    return edit(record.*member);
  }
};

// A member behind a getter and a setter, for classes that must notice the change.
template <class Result, class GetOwner, class Parameter, class SetOwner>
struct Property {
  using Value = std::remove_cvref_t<Result>;

  const char* name;
  int number;
  Result (GetOwner::*get)() const;
  void (SetOwner::*set)(Parameter);

  constexpr Result Get(const GetOwner& record) const { return (record.*get)(); }

  // Lets `edit` change a copy, which is then set unless `edit` gives false.
  template <class Edit>
  constexpr bool Change(SetOwner& record, Edit&& edit) const {
    Value value = (record.*get)();
    if (!edit(value)) return false;
    (record.*set)(std::move(value));
    return true;
  }
};

template <class... Entries>
struct FieldList {
  std::tuple<Entries...> entries;

  constexpr explicit FieldList(Entries... entries) : entries(entries...) {}

  static constexpr size_t Count() { return sizeof...(Entries); }

  template <class... Others>
  constexpr auto operator+(const FieldList<Others...>& others) const {
    return std::apply([](const auto&... all) { return FieldList<Entries..., Others...>(all...); },
                      std::tuple_cat(entries, others.entries));
  }
};

template <class T>
concept Record = requires {
  T::Fields();
};

// Calls `visit(field)` for each member in the order of the list.
template <Record T, class Visit>
constexpr void ForEachField(Visit&& visit) {
  std::apply([&](const auto&... fields) { (visit(fields), ...); }, T::Fields().entries);
}

// Enumerations that data can name offer their names beside their definition:
//
//   enum class Side { Left, Right };
//   constexpr auto NamesOf(Side) { return Names<Side>({{"left", Side::Left}, {"right", Side::Right}}); }
template <class T>
struct ValueName {
  std::string_view name;
  T value;
};

template <class T, size_t count>
constexpr std::array<ValueName<T>, count> Names(const ValueName<T> (&names)[count]) {
  return std::to_array(names);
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
