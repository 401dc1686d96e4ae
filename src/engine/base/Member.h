#pragma once

#include <span>

#include "engine/base/AttributeValue.h"

namespace Engine {

enum class MemberKind {
  Bool,
  Integer,
  Float,
  Double,
  Text,
  Enumeration,
  Vector2,
  Vector3,
  Vector4,
  Color,
  List,
  Other  // a type that another folder brought
};

// One member of a class, reached by name. `record` is always a pointer to exactly the class that the list was
// asked for, passed as void*.
struct Member {
  const char* name;
  int number;
  MemberKind kind;
  const void* type;  // compared by Holds
  bool refers;       // its text names objects or assets: read it with a context, once they exist

  // Both are null when the type has no attribute text. `read` gives false for text that it doesn't understand
  // and then changes nothing.
  bool (*read)(void* record, std::string_view text, const AttributeContext* context);
  std::string (*write)(const void* record);

  void (*get)(const void* record, void* value);
  void (*set)(void* record, const void* value);

  template <class T>
  bool Holds() const;

  // Only for the type that the member Holds.
  template <class T>
  T Get(const void* record) const {
    T value{};
    get(record, &value);
    return value;
  }
  template <class T>
  void Set(void* record, const T& value) const {
    set(record, &value);
  }
};

namespace MemberDetail {

template <class T>
inline constexpr char typeMark = 0;

template <class T>
constexpr MemberKind KindOf() {
  if (std::is_same_v<T, bool>) return MemberKind::Bool;
  if (std::is_integral_v<T>) return MemberKind::Integer;
  if (std::is_same_v<T, float>) return MemberKind::Float;
  if (std::is_same_v<T, double>) return MemberKind::Double;
  if (std::is_same_v<T, std::string>) return MemberKind::Text;
  if (std::is_enum_v<T>) return MemberKind::Enumeration;
  if (std::is_same_v<T, Vector2>) return MemberKind::Vector2;
  if (std::is_same_v<T, Vector3>) return MemberKind::Vector3;
  if (std::is_same_v<T, Vector4>) return MemberKind::Vector4;
  if (std::is_same_v<T, Color>) return MemberKind::Color;
  if (requires { typename T::value_type; }) return MemberKind::List;
  return MemberKind::Other;
}

template <Record T, size_t index>
constexpr Member MakeMember() {
  constexpr auto field = std::get<index>(T::Fields().entries);
  using Value = typename decltype(field)::Value;
  Member member{field.name, field.number, KindOf<Value>(), &typeMark<Value>, false, {}, {}, {}, {}};
  member.get = [](const void* record, void* value) {
    *static_cast<Value*>(value) = std::get<index>(T::Fields().entries).Get(*static_cast<const T*>(record));
  };
  member.set = [](void* record, const void* value) {
    std::get<index>(T::Fields().entries).Change(*static_cast<T*>(record), [&](Value& target) {
      target = *static_cast<const Value*>(value);
      return true;
    });
  };
  if constexpr (HasAttributeText<Value>) {
    member.refers = requires { requires AttributeValue<Value>::refers; };
    member.read = [](void* record, std::string_view text, const AttributeContext* context) {
      return std::get<index>(T::Fields().entries).Change(*static_cast<T*>(record), [&](Value& value) {
        return ReadAttribute(text, value, context);
      });
    };
    member.write = [](const void* record) {
      return WriteAttribute<Value>(std::get<index>(T::Fields().entries).Get(*static_cast<const T*>(record)));
    };
  }
  return member;
}

template <Record T>
inline constexpr auto members = []<size_t... indices>(std::index_sequence<indices...>) {
  return std::array<Member, sizeof...(indices)>{MakeMember<T, indices>()...};
}
(std::make_index_sequence<decltype(T::Fields())::Count()>());

}  // namespace MemberDetail

template <class T>
bool Member::Holds() const {
  return type == &MemberDetail::typeMark<T>;
}

// The members of a class in the order of its field list.
template <Record T>
constexpr std::span<const Member> MembersOf() {
  return MemberDetail::members<T>;
}

// None when the class has no member of that name.
inline const Member* FindMember(std::span<const Member> members, std::string_view name) {
  const auto found = std::ranges::find(members, name, &Member::name);
  return found == members.end() ? nullptr : &*found;
}

}  // namespace Engine
