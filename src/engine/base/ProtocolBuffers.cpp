/*
 * Turns records into Protocol Buffers bytes and back by walking the ValueType that describes them.
 * Writing goes from WriteRecord through WriteMember to WriteValue, reading from ReadRecord through
 * ReadMember to ReadValue, and both return to the record step for nested records. FormOf settles
 * the wire type of a kind for both directions, so a change to it changes the saved bytes. Values
 * travel as untyped addresses, and the kind must match what lies there. Reading fills a record
 * that exists already, and members the bytes don't mention stay as they were.
 */
#include "engine/base/ProtocolBuffers.h"

#include <cstring>
#include <protozero/pbf_reader.hpp>

namespace Engine {
namespace {

using protozero::pbf_reader;
using protozero::pbf_wire_type;

// How a value stands in the bytes; records, texts and all that consists of parts are Bytes.
enum class Form { Varint, Fixed32, Fixed64, Bytes };

Form FormOf(ValueKind kind) {
  switch (kind) {
    case ValueKind::Bool:
    case ValueKind::Int32:
    case ValueKind::UInt32:
    case ValueKind::Int64:
    case ValueKind::Enumeration:
    case ValueKind::DateTime:
    case ValueKind::TimeSpan:
      return Form::Varint;
    case ValueKind::Float:
      return Form::Fixed32;
    case ValueKind::Double:
      return Form::Fixed64;
    default:
      return Form::Bytes;
  }
}

// Copies the bytes because the value may be an enumeration or a time, which mustn't be read
// through a pointer to a plain number. The value must be at least as large as T.
template <class T>
T Copy(const void* value) {
  T copy;
  std::memcpy(&copy, value, sizeof copy);
  return copy;
}

uint64_t ToVarint(ValueKind kind, const void* value) {
  switch (kind) {
    case ValueKind::Bool:
      return Copy<bool>(value);
    case ValueKind::UInt32:
      return Copy<uint32_t>(value);
    case ValueKind::Int32:
    case ValueKind::Enumeration:
      // Widened with its sign, as the format asks for int32: -1 becomes 2^64 - 1 and takes ten
      // bytes. FromVarint keeps the low 32 bits, which are -1 again.
      return static_cast<uint64_t>(int64_t{Copy<int32_t>(value)});
    default:
      return static_cast<uint64_t>(Copy<int64_t>(value));
  }
}

// The type of the argument decides how many bytes are overwritten: 1 for bool, 4 for uint32_t, 8
// for uint64_t. A wider one would run into whatever lies behind the value.
template <class T>
void Store(T copy, void* value) {
  std::memcpy(value, &copy, sizeof copy);
}

void FromVarint(ValueKind kind, uint64_t number, void* value) {
  switch (kind) {
    case ValueKind::Bool:
      return Store(number != 0, value);
    case ValueKind::Int32:
    case ValueKind::UInt32:
    case ValueKind::Enumeration:
      return Store(static_cast<uint32_t>(number), value);
    default:
      return Store(number, value);
  }
}

struct Floats {
  float* first;
  int count;
};

// The floats must lie one after another from the start of the value. Const is dropped because
// ReadFloats writes through the same pointers; the writing side only reads them.
Floats PartsOf(ValueKind kind, const void* value) {
  float* const first = static_cast<float*>(const_cast<void*>(value));
  return {first, kind == ValueKind::Vector2 ? 2 : kind == ValueKind::Vector3 ? 3 : 4};
}

// Tells WriteRecord what may be left out. A record is zero when all its members are, down through
// nested ones. A collection is zero only without elements: a list that holds a single 0 is not.
bool IsZero(const ValueType& type, const void* value) {
  switch (type.kind) {
    case ValueKind::Float:
      return Copy<float>(value) == 0;
    case ValueKind::Double:
      return Copy<double>(value) == 0;
    case ValueKind::Text:
      return static_cast<const std::string*>(value)->empty();
    case ValueKind::Vector2:
    case ValueKind::Vector3:
    case ValueKind::Vector4:
    case ValueKind::Color: {
      const Floats parts = PartsOf(type.kind, value);
      return std::all_of(parts.first, parts.first + parts.count, [](float part) { return part == 0; });
    }
    case ValueKind::Record:
      return std::ranges::all_of(type.members(), [&](const Member& member) {
        bool zero = true;
        member.look(value, [&](const void* entry) { zero = IsZero(*member.type, entry); });
        return zero;
      });
    // Only a missing target is zero. One whose members are all zero is still written, with length
    // 0, so that reading makes a target again.
    case ValueKind::Shared:
      return !type.target(value);
    case ValueKind::List:
    case ValueKind::Set:
    case ValueKind::Map: {
      bool empty = true;
      type.visit(value, [&](const void*, const void*) { empty = false; });
      return empty;
    }
    // Makes WriteRecord pass over members of this kind.
    case ValueKind::Other:
      return true;
    default:
      return ToVarint(type.kind, value) == 0;
  }
}

void WriteVarint(std::string& out, uint64_t number) {
  protozero::write_varint(std::back_inserter(out), number);
}

// Number 2 with wire type 2 (length-delimited) gives 2 << 3 | 2 = 18. From number 16 on the key
// takes more than one byte.
void WriteKey(std::string& out, uint32_t number, pbf_wire_type wire) {
  WriteVarint(out, number << 3 | static_cast<uint32_t>(wire));
}

void WriteBytes(std::string& out, uint32_t number, std::string_view bytes) {
  WriteKey(out, number, pbf_wire_type::length_delimited);
  WriteVarint(out, bytes.size());
  out += bytes;
}

// A number without its key, as it stands in packed lists.
void WriteNumber(std::string& out, ValueKind kind, const void* value) {
  switch (FormOf(kind)) {
    case Form::Varint:
      return WriteVarint(out, ToVarint(kind, value));
    case Form::Fixed32:
      // The format puts the lowest byte first, so copying straight from memory relies on a
      // little-endian machine.
      out.append(static_cast<const char*>(value), 4);
      return;
    default:
      out.append(static_cast<const char*>(value), 8);
      return;
  }
}

void WriteRecord(std::string& out, const ValueType& type, const void* record);
void WriteMember(std::string& out, uint32_t number, const ValueType& type, const void* value);

// What stands between the length of a value and its end.
std::string BytesOf(const ValueType& type, const void* value) {
  std::string bytes;
  switch (type.kind) {
    case ValueKind::Text:
      return *static_cast<const std::string*>(value);
    case ValueKind::Record:
      WriteRecord(bytes, type, value);
      break;
    case ValueKind::Shared:
      if (const void* target = type.target(value)) WriteRecord(bytes, *type.element, target);
      break;
    case ValueKind::List:
    case ValueKind::Set:
    case ValueKind::Map:
      // A collection inside a collection has no form of its own: it stands in a record as its member 1.
      WriteMember(bytes, 1, type, value);
      break;
    default: {
      // Parts are fixed32 members numbered from 1 and are written even when zero: a Vector2 takes
      // 2 * (1 + 4) = 10 bytes.
      const Floats parts = PartsOf(type.kind, value);
      for (int i = 0; i < parts.count; ++i) {
        WriteKey(bytes, static_cast<uint32_t>(i + 1), pbf_wire_type::fixed32);
        WriteNumber(bytes, ValueKind::Float, parts.first + i);
      }
    }
  }
  return bytes;
}

void WriteValue(std::string& out, uint32_t number, const ValueType& type, const void* value) {
  switch (FormOf(type.kind)) {
    case Form::Varint:
      WriteKey(out, number, pbf_wire_type::varint);
      break;
    case Form::Fixed32:
      WriteKey(out, number, pbf_wire_type::fixed32);
      break;
    case Form::Fixed64:
      WriteKey(out, number, pbf_wire_type::fixed64);
      break;
    case Form::Bytes:
      return WriteBytes(out, number, BytesOf(type, value));
  }
  WriteNumber(out, type.kind, value);
}

// Spreads a collection over one member number: an entry for each map pair, a value for each
// element of form Bytes, or a single packed run for numbers. The list 1, 300 as member 4 becomes
// the bytes 22 03 01 AC 02 in hex: key, length, 1, 300.
void WriteMember(std::string& out, uint32_t number, const ValueType& type, const void* value) {
  if (type.kind == ValueKind::Map) {
    type.visit(value, [&](const void* key, const void* element) {
      std::string entry;
      WriteValue(entry, 1, *type.key, key);
      WriteValue(entry, 2, *type.element, element);
      WriteBytes(out, number, entry);
    });
  } else if (type.kind != ValueKind::List && type.kind != ValueKind::Set) {
    WriteValue(out, number, type, value);
  } else if (FormOf(type.element->kind) == Form::Bytes) {
    type.visit(value,
               [&](const void*, const void* element) { WriteValue(out, number, *type.element, element); });
  } else {
    std::string packed;
    type.visit(value,
               [&](const void*, const void* element) { WriteNumber(packed, type.element->kind, element); });
    WriteBytes(out, number, packed);
  }
}

void WriteRecord(std::string& out, const ValueType& type, const void* record) {
  for (const Member& member : type.members()) {
    const auto isZero = [&](const void* holder) {
      bool zero = true;
      member.look(holder, [&](const void* value) { zero = IsZero(*member.type, value); });
      return zero;
    };
    // A zero can only be left out when reading starts from a zero as well. If a fresh record holds
    // 5 and this one 0, the 0 must be written, or it would come back as 5.
    if (isZero(record) && isZero(type.fresh())) continue;
    member.look(record, [&](const void* value) {
      WriteMember(out, static_cast<uint32_t>(member.number), *member.type, value);
    });
  }
  // The kept bytes include their own keys, so they are appended as they stand. The cast is there
  // because `unknown` takes a record that can be changed; here it is only read.
  if (type.unknown) out += type.unknown(const_cast<void*>(record));
}

// Records and floats get a reader of their own by value. Members and values share the caller's by
// reference, so that it stands behind the value afterwards.
void ReadRecord(pbf_reader bytes, const ValueType& type, void* record);
void ReadMember(pbf_reader& bytes, const ValueType& type, void* value);

void ReadFloats(pbf_reader bytes, const ValueType& type, void* value) {
  const Floats parts = PartsOf(type.kind, value);
  while (bytes.next()) {
    // Tags count from 1: tag 3 is index 2, which a Vector3 takes and a Vector2 skips. Parts that
    // don't occur keep their value.
    const int part = static_cast<int>(bytes.tag()) - 1;
    if (part < parts.count && bytes.has_wire_type(pbf_wire_type::fixed32)) {
      parts.first[part] = bytes.get_float();
    } else {
      bytes.skip();
    }
  }
}

void ReadValue(pbf_reader& bytes, const ValueType& type, void* value) {
  // Must stay in the order of Form, whose number is the index.
  static constexpr pbf_wire_type wires[] = {pbf_wire_type::varint, pbf_wire_type::fixed32,
                                            pbf_wire_type::fixed64, pbf_wire_type::length_delimited};
  const Form form = FormOf(type.kind);
  if (!bytes.has_wire_type(wires[static_cast<int>(form)])) throw ReadError("is of another type");
  if (form == Form::Varint) return FromVarint(type.kind, bytes.get_uint64(), value);
  if (form == Form::Fixed32) return Store(bytes.get_float(), value);
  if (form == Form::Fixed64) return Store(bytes.get_double(), value);
  switch (type.kind) {
    case ValueKind::Text:
      *static_cast<std::string*>(value) = bytes.get_string();
      return;
    case ValueKind::Record:
      return ReadRecord(bytes.get_message(), type, value);
    case ValueKind::Shared:
      return ReadRecord(bytes.get_message(), *type.element, type.renew(value));
    case ValueKind::List:
    case ValueKind::Set:
    case ValueKind::Map:
      for (pbf_reader inner = bytes.get_message(); inner.next();) ReadMember(inner, type, value);
      return;
    default:
      return ReadFloats(bytes.get_message(), type, value);
  }
}

// Adds the numbers of one run to those the list has already, so several runs for the same member
// join up.
void ReadPacked(std::string_view packed, const ValueType& type, void* list) {
  const ValueKind kind = type.element->kind;
  const char* place = packed.data();
  const char* const end = place + packed.size();
  const size_t size = FormOf(kind) == Form::Fixed32 ? 4 : 8;
  while (place != end) {
    type.add(list, [&](void*, void* element) {
      if (FormOf(kind) == Form::Varint)
        return FromVarint(kind, protozero::decode_varint(&place, end), element);
      // decode_varint throws by itself when a number is cut off, but raw ones need this check. Six
      // bytes of floats give one float, then 2 < 4 throws.
      if (static_cast<size_t>(end - place) < size) throw ReadError("ends too early");
      std::memcpy(element, place, size);
      place += size;
    });
  }
}

void ReadMember(pbf_reader& bytes, const ValueType& type, void* value) {
  const bool packable = type.element && FormOf(type.element->kind) != Form::Bytes;
  if (type.kind == ValueKind::Map) {
    if (!bytes.has_wire_type(pbf_wire_type::length_delimited)) throw ReadError("is of another type");
    // Key and element may come in either order, and one that is missing keeps what `add` handed
    // over.
    type.add(value, [&](void* key, void* element) {
      for (pbf_reader entry = bytes.get_message(); entry.next();) {
        if (entry.tag() == 1) {
          ReadValue(entry, *type.key, key);
        } else if (entry.tag() == 2) {
          ReadValue(entry, *type.element, element);
        } else {
          entry.skip();
        }
      }
    });
  } else if (type.kind != ValueKind::List && type.kind != ValueKind::Set) {
    ReadValue(bytes, type, value);
  } else if (packable && bytes.has_wire_type(pbf_wire_type::length_delimited)) {
    const protozero::data_view packed = bytes.get_view();
    ReadPacked({packed.data(), packed.size()}, type, value);
  } else {
    // Adds one element for each key. Numbers that stand singly instead of packed come here too,
    // and ReadValue checks their wire type.
    type.add(value, [&](void*, void* element) { ReadValue(bytes, *type.element, element); });
  }
}

void ReadRecord(pbf_reader bytes, const ValueType& type, void* record) {
  const std::span<const Member> members = type.members();
  // `start` is taken before next() reads the key, so an unknown member is kept with both key and
  // value and can be written back unchanged.
  for (const char* start = bytes.data().data(); bytes.next(); start = bytes.data().data()) {
    const auto member = std::ranges::find(members, static_cast<int>(bytes.tag()), &Member::number);
    if (member == members.end()) {
      bytes.skip();
      if (type.unknown) type.unknown(record).append(start, bytes.data().data());
      continue;
    }
    try {
      // Runs for each occurrence of the number, so a list in several pieces must find its earlier
      // elements in `value`.
      member->change(record, [&](void* value) {
        ReadMember(bytes, *member->type, value);
        return true;
      });
    } catch (ReadError& error) {
      // Each level puts its name in front as the error passes: "level" inside "room" gives
      // "room.level".
      error.Within(member->name);
      throw;
    }
  }
}

}  // namespace

std::string ProtocolBuffersDetail::Write(const ValueType& type, const void* record) {
  std::string bytes;
  WriteRecord(bytes, type, record);
  return bytes;
}

// Failures found by protozero, such as bytes that end too early, become ReadError here, so that
// callers have one type to catch; these carry no place. The record may be partly filled by then.
void ProtocolBuffersDetail::Read(std::string_view bytes, const ValueType& type, void* record) {
  try {
    ReadRecord(pbf_reader(bytes.data(), bytes.size()), type, record);
  } catch (const protozero::exception& error) {
    throw ReadError(error.what());
  }
}

}  // namespace Engine
