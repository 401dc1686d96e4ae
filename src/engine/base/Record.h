#pragma once

#include <algorithm>
#include <array>
#include <concepts>
#include <cstddef>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/base/ValueNames.h"

namespace Engine {

// A record is a class that lists its members once; every text and binary form reads that one list:
//
//   struct Slot {
//     int32_t id = 0;
//     std::string name;
//     static constexpr auto Fields() {
//       return FieldList(Field{"id", 1, &Slot::id}, Field{"name", 2, &Slot::name});
//     }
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

namespace RecordDetail {

template <size_t place, class Entry>
struct Slot {
  Entry entry;
};

template <class Places, class... Entries>
struct Slots;
template <size_t... places, class... Entries>
struct Slots<std::index_sequence<places...>, Entries...> : Slot<places, Entries>... {
  constexpr explicit Slots(const Entries&... entries) : Slot<places, Entries>{entries}... {}
};

}  // namespace RecordDetail

// The members of a record. Not a std::tuple, which compiles ten times as long for wide records.
template <class... Entries>
class FieldList : RecordDetail::Slots<std::index_sequence_for<Entries...>, Entries...> {
 public:
  using RecordDetail::Slots<std::index_sequence_for<Entries...>, Entries...>::Slots;

  static constexpr size_t Count() { return sizeof...(Entries); }

  template <size_t place>
  constexpr const auto& At() const {
    return Pick<place>(*this);
  }

  template <class... Others>
  constexpr auto operator+(const FieldList<Others...>& others) const {
    return [&]<size_t... mine, size_t... theirs>(std::index_sequence<mine...>,
                                                 std::index_sequence<theirs...>) {
      return FieldList<Entries..., Others...>(At<mine>()..., others.template At<theirs>()...);
    }
    (std::index_sequence_for<Entries...>(), std::index_sequence_for<Others...>());
  }

 private:
  template <size_t place, class Entry>
  static constexpr const Entry& Pick(const RecordDetail::Slot<place, Entry>& slot) {
    return slot.entry;
  }
};
template <class... Entries>
FieldList(Entries...) -> FieldList<Entries...>;

// One that knows its members only when the program runs gives them itself: `static std::span<const Member>
// Members()`.
template <class T>
concept RunTimeRecord = requires {
  T::Members();
};
template <class T>
concept Record = RunTimeRecord<T> || requires {
  T::Fields();
};

// Calls `visit(field)` for each member in the order of the list.
template <Record T, class Visit>
constexpr void ForEachField(Visit&& visit) {
  constexpr auto fields = T::Fields();
  [&]<size_t... places>(std::index_sequence<places...>) { (visit(fields.template At<places>()), ...); }
  (std::make_index_sequence<fields.Count()>());
}

}  // namespace Engine
