#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "engine/base/FunctionRef.h"

namespace Engine {

class AttributeContext;
class Json;

enum class ValueKind {
  Bool,
  Int32,
  UInt32,
  Int64,
  Float,
  Double,
  Text,
  Enumeration,
  Vector2,
  Vector3,
  Vector4,
  Color,
  DateTime,
  TimeSpan,
  Record,
  Shared,  // a record held by std::shared_ptr, which may be empty
  List,
  Set,
  Map,
  Other  // a type that another folder brought; in JSON it has the form of its JsonValue
};

struct Member;

// What a value of some type consists of, for code that handles all types: readers, writers, the data checker.
// Only the parts that suit the kind are filled in.
struct ValueType {
  ValueKind kind;

  // How it stands in attributes, see AttributeValue; both null when the type has no such text. `refers`: the
  // text names objects or assets, so read it with a context, once they exist.
  bool (*read)(std::string_view text, void* value, const AttributeContext* context) = nullptr;
  std::string (*write)(const void* value) = nullptr;
  bool refers = false;

  // Takes over the value of an original that is being copied; what refers to a part of it then refers to the
  // copy of that part, as the context knows it. Null for what can't be copied.
  void (*copy)(const void* original, void* value, const AttributeContext* context) = nullptr;

  // Of a record: its members, one that nobody has changed, and where it keeps the members of saves that it
  // doesn't know (null when it doesn't).
  std::span<const Member> (*members)() = nullptr;
  const void* (*fresh)() = nullptr;
  std::string& (*unknown)(void* record) = nullptr;

  // Of a type that another folder brought; null when it has no JSON form.
  void (*readJson)(const Json& json, void* value) = nullptr;
  void (*writeJson)(std::string& out, const void* value) = nullptr;

  // Names and numbers of an enumeration, in the order of its list.
  struct Name {
    std::string_view name;
    int32_t number;
  };
  std::span<const Name> names = {};

  const ValueType* key = nullptr;      // of a map
  const ValueType* element = nullptr;  // of a list, set or map, or the record that is shared

  // Lists, sets and maps; the key is null unless it is a map. `add` hands a fresh element to `fill` first.
  void (*clear)(void* collection) = nullptr;
  void (*add)(void* collection, FunctionRef<void(void* key, void* element)> fill) = nullptr;
  void (*visit)(const void* collection,
                FunctionRef<void(const void* key, const void* element)> visitor) = nullptr;

  // A shared record: the record or null; and a fresh one in its place.
  const void* (*target)(const void* shared) = nullptr;
  void* (*renew)(void* shared) = nullptr;
};

}  // namespace Engine
