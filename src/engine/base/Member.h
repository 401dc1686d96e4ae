/*
 * Describes types and the members of classes by tables of function pointers, so that code which
 * has only a void* can read, write, copy and walk through values. typeOf<T> is the table of a
 * type, built at compile time; MembersOf<T> lists a record's members, each of which points to the
 * table of its own type. A caller finds a Member by name, has it hand out a pointer to the value
 * through `look` or `change`, and works on that pointer with the functions of the type. The casts
 * behind this aren't checked at run time: record, member and type have to belong together.
 */
#pragma once

#include <memory>

#include "engine/base/AttributeValue.h"
#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"
#include "engine/base/ValueType.h"

namespace Engine {

// One member of a class, reached by name. `record` is always a pointer to exactly the class that the list was
// asked for, passed as void*.
struct Member {
  const char* name;
  int number;
  const ValueType* type;

  // Hands the value to `see` or `edit`. Members behind a setter are set unless `edit` gives false.
  void (*look)(const void* record, FunctionRef<void(const void* value)> see);
  // The pointers that `see` and `edit` get are meant for the duration of the call and must not be
  // kept.
  bool (*change)(void* record, FunctionRef<bool(void* value)> edit);

  // Sets the member from attribute text. False leaves it unchanged: text that the type doesn't understand.
  bool Read(void* record, std::string_view text, const AttributeContext* context = nullptr) const {
    // A type without attribute text has no `read`; the test comes first, so `change` isn't even
    // started. Otherwise the result of `read` decides whether a setter is called.
    return type->read && change(record, [&](void* value) { return type->read(text, value, context); });
  }
  std::string Write(const void* record) const {
    std::string text;
    // A type without attribute text gives an empty text.
    if (type->write) look(record, [&](const void* value) { text = type->write(value); });
    return text;
  }

  // Takes over the member of an original that is being copied, see ValueType::copy.
  void Copy(const void* original, void* record, const AttributeContext* context) const {
    if (!type->copy) return;
    look(original, [&](const void* from) {
      // Nested so that both pointers are valid while `copy` runs: the value that `look` shows may
      // exist only until its callback returns.
      change(record, [&](void* to) {
        type->copy(from, to, context);
        return true;
      });
    });
  }

  // The match is exact: an int32_t member holds neither an int64_t nor an enumeration.
  template <class T>
  bool Holds() const;

  // Only for the type that the member Holds.
  template <class T>
  T Get(const void* record) const {
    // T needs a default constructor and assignment. The cast trusts the caller, so a T that the
    // member doesn't hold is undefined behaviour.
    T copy{};
    look(record, [&](const void* value) { copy = *static_cast<const T*>(value); });
    return copy;
  }
  template <class T>
  void Set(void* record, const T& value) const {
    // Goes through `change`, so a setter runs here as well.
    change(record, [&](void* target) {
      *static_cast<T*>(target) = value;
      return true;
    });
  }
};

// Declared early because MakeType takes its address, while its definition needs the member arrays
// further down.
template <Record T>
constexpr std::span<const Member> MembersOf();

// Other folders specialise it for types that stand in JSON in a form of their own:
//   static T Read(const Json& json);  // throws ReadError
//   static Json Write(const T& value);
template <class T>
struct JsonValue;

namespace MemberDetail {

// False for all types but those that match the specialisation below it; the other three pairs work
// the same way.
template <class T>
inline constexpr bool isShared = false;
template <class T>
inline constexpr bool isShared<std::shared_ptr<T>> = true;
template <class T>
inline constexpr bool isList = false;
template <class T>
inline constexpr bool isList<std::vector<T>> = true;
template <class T>
inline constexpr bool isSet = false;
template <class T>
inline constexpr bool isSet<OrderedSet<T>> = true;
template <class T>
inline constexpr bool isMap = false;
template <class Key, class Value, bool refill>
inline constexpr bool isMap<OrderedMap<Key, Value, refill>> = true;

// The first test that matches wins, so the order counts: a vector or a colour keeps its own kind
// whatever the later tests would say. Number types must match exactly; int16_t, for instance, ends
// as Other.
template <class T>
constexpr ValueKind KindOf() {
  if (std::is_same_v<T, bool>) return ValueKind::Bool;
  if (std::is_same_v<T, int32_t>) return ValueKind::Int32;
  if (std::is_same_v<T, uint32_t>) return ValueKind::UInt32;
  if (std::is_same_v<T, int64_t>) return ValueKind::Int64;
  if (std::is_same_v<T, float>) return ValueKind::Float;
  if (std::is_same_v<T, double>) return ValueKind::Double;
  if (std::is_same_v<T, std::string>) return ValueKind::Text;
  if (std::is_enum_v<T>) return ValueKind::Enumeration;
  if (std::is_same_v<T, Vector2>) return ValueKind::Vector2;
  if (std::is_same_v<T, Vector3>) return ValueKind::Vector3;
  if (std::is_same_v<T, Vector4>) return ValueKind::Vector4;
  if (std::is_same_v<T, Color>) return ValueKind::Color;
  if (std::is_same_v<T, DateTime>) return ValueKind::DateTime;
  if (std::is_same_v<T, TimeSpan>) return ValueKind::TimeSpan;
  if (Record<T>) return ValueKind::Record;
  if (isShared<T>) return ValueKind::Shared;
  if (isList<T>) return ValueKind::List;
  if (isSet<T>) return ValueKind::Set;
  if (isMap<T>) return ValueKind::Map;
  return ValueKind::Other;
}

// Declared ahead of typeOf, since the two need each other: typeOf calls MakeType, which points to
// the typeOf of elements and targets.
template <class T>
constexpr ValueType MakeType();

}  // namespace MemberDetail

// One for each type: two types are equal when their addresses are.
template <class T>
inline constexpr ValueType typeOf = MemberDetail::MakeType<T>();

namespace MemberDetail {

// Copies the enumeration's typed list of names into one of a common type, which code without
// knowledge of T can search. The values become int32_t, the width that the JSON functions copy.
template <NamedEnumeration T>
inline constexpr auto names = [] {
  std::array<ValueType::Name, NamesOf(T{}).size()> all{};
  std::ranges::transform(NamesOf(T{}), all.begin(), [](const auto& entry) {
    return ValueType::Name{entry.name, static_cast<int32_t>(entry.value)};
  });
  return all;
}();

template <class T>
constexpr void DescribeCollection(ValueType& type) {
  type.clear = [](void* collection) { *static_cast<T*>(collection) = T(); };
  type.visit = [](const void* collection, FunctionRef<void(const void*, const void*)> visitor) {
    for (const auto& entry : *static_cast<const T*>(collection)) {
      if constexpr (isMap<T>) {
        visitor(&entry.first, &entry.second);
      } else {
        // Null stands for the missing key, so one visitor signature serves maps, lists and sets.
        visitor(nullptr, &entry);
      }
    }
  };
}

// The part of the description that differs between the collections. Each Add lets `fill` work on
// fresh local values and stores them afterwards; if `fill` throws, the collection gets nothing.
template <class T>
struct Elements;
template <class T>
struct Elements<std::vector<T>> {
  static constexpr const ValueType* key = nullptr;
  static constexpr const ValueType* element = &typeOf<T>;
  static void Add(void* list, FunctionRef<void(void*, void*)> fill) {
    T value{};
    fill(nullptr, &value);
    static_cast<std::vector<T>*>(list)->push_back(std::move(value));
  }
};
template <class T>
struct Elements<OrderedSet<T>> {
  static constexpr const ValueType* key = nullptr;
  static constexpr const ValueType* element = &typeOf<T>;
  static void Add(void* set, FunctionRef<void(void*, void*)> fill) {
    T value{};
    fill(nullptr, &value);
    static_cast<OrderedSet<T>*>(set)->Add(value);
  }
};
template <class Key, class Value, bool refill>
struct Elements<OrderedMap<Key, Value, refill>> {
  static constexpr const ValueType* key = &typeOf<Key>;
  static constexpr const ValueType* element = &typeOf<Value>;
  static void Add(void* map, FunctionRef<void(void*, void*)> fill) {
    Key key{};
    Value value{};
    fill(&key, &value);
    // Called with a finished key and value, so the map never sees a key that is still empty.
    static_cast<OrderedMap<Key, Value, refill>*>(map)->Set(key, std::move(value));
  }
};

// Sets only the functions that T supports. Callers have to test optional ones such as `read`,
// `write`, `copy` and `readJson` before they use them.
template <class T>
constexpr ValueType MakeType() {
  ValueType type{KindOf<T>()};
  if constexpr (HasAttributeText<T>) {
    type.read = [](std::string_view text, void* value, const AttributeContext* context) {
      return ReadAttribute(text, *static_cast<T*>(value), context);
    };
    type.write = [](const void* value) { return WriteAttribute(*static_cast<const T*>(value)); };
    // True only if AttributeValue<T> has a `refers` that is itself true; a missing one counts as
    // false.
    type.refers = requires { requires AttributeValue<T>::refers; };
  }
  if constexpr (std::is_copy_assignable_v<T>) {
    type.copy = [](const void* original, void* value, const AttributeContext* context) {
      // The assignment runs first and yields the target, so `copy` is the new value and Follow
      // never touches the original.
      T& copy = *static_cast<T*>(value) = *static_cast<const T*>(original);
      if constexpr (requires { AttributeValue<T>::Follow(copy, context); }) {
        AttributeValue<T>::Follow(copy, context);
      }
    };
  }
  if constexpr (Record<T>) {
    // Stores the function, not its result. The member list is fetched only on request, so a record
    // can contain a list of its own type without a circle at compile time.
    type.members = &MembersOf<T>;
    type.fresh = []() -> const void* {
      // Built at the first call and shared from then on; JsonDetail::Read copies it to reset a
      // record to its defaults.
      static const T record{};
      return &record;
    };
    if constexpr (requires(T record) { std::string(record.unknownMembers); }) {
      type.unknown = [](void* record) -> std::string& { return static_cast<T*>(record)->unknownMembers; };
    }
  } else if constexpr (NamedEnumeration<T>) {
    type.names = names<T>;
  } else if constexpr (isShared<T>) {
    using Target = typename T::element_type;
    type.element = &typeOf<Target>;
    type.target = [](const void* shared) -> const void* { return static_cast<const T*>(shared)->get(); };
    type.renew = [](void* shared) -> void* {
      T& pointer = *static_cast<T*>(shared);
      // Lets go of the old object, which lives on if others share it. The returned pointer is
      // owned by `shared`.
      pointer = std::make_shared<Target>();
      return pointer.get();
    };
  } else if constexpr (isList<T> || isSet<T> || isMap<T>) {
    type.key = Elements<T>::key;
    type.element = Elements<T>::element;
    type.add = &Elements<T>::Add;
    DescribeCollection<T>(type);
  } else if constexpr (requires(const T& value) { JsonValue<T>::Write(value); }) {
    type.readJson = [](const Json& json, void* value) { *static_cast<T*>(value) = JsonValue<T>::Read(json); };
    type.writeJson = [](std::string& out, const void* value) {
      out += JsonValue<T>::Write(*static_cast<const T*>(value)).Write();
    };
  }
  return type;
}

// Builds the table entry for the field at `index`. The lambdas have to become plain function
// pointers and so can't capture `field`; they fetch it again from the type.
template <Record T, size_t index>
constexpr Member MakeMember() {
  constexpr auto field = T::Fields().template At<index>();
  using Value = typename decltype(field)::Value;
  Member member{};
  member.name = field.name;
  member.number = field.number;
  member.type = &typeOf<Value>;
  member.look = [](const void* record, FunctionRef<void(const void*)> see) {
    constexpr auto known = T::Fields().template At<index>();
    // If Get returns by value, the const reference keeps that value alive until this function
    // ends, hence just long enough for `see`.
    const Value& value = known.Get(*static_cast<const T*>(record));
    see(&value);
  };
  member.change = [](void* record, FunctionRef<bool(void*)> edit) {
    return T::Fields().template At<index>().Change(*static_cast<T*>(record),
                                                   [&](Value& value) { return edit(&value); });
  };
  return member;
}

// Expands the indices 0, 1, 2 and so on into one Member for each field, at the position that the
// field has in the list.
template <Record T>
inline constexpr auto members = []<size_t... indices>(std::index_sequence<indices...>) {
  return std::array<Member, sizeof...(indices)>{MakeMember<T, indices>()...};
}
(std::make_index_sequence<decltype(T::Fields())::Count()>());

}  // namespace MemberDetail

template <class T>
bool Member::Holds() const {
  return type == &typeOf<T>;
}

// The members of a class in the order of its field list.
template <Record T>
constexpr std::span<const Member> MembersOf() {
  // Such a class supplies its list itself, so no array is generated for it.
  if constexpr (RunTimeRecord<T>) {
    return T::Members();
  } else {
    return MemberDetail::members<T>;
  }
}

// None when the class has no member of that name.
inline const Member* FindMember(std::span<const Member> members, std::string_view name) {
  // Compares the whole name, from the front. The result points into the list behind the span and
  // is valid as long as that is.
  const auto found = std::ranges::find(members, name, &Member::name);
  return found == members.end() ? nullptr : &*found;
}

}  // namespace Engine
