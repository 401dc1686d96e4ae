/*
 * Turns JSON text into a tree of Json values and back, and moves values between JSON and C++
 * objects that are known only through a ValueType. Parsing takes the library's events and builds
 * the tree on a stack of open levels. Reading into objects and writing from them each go through
 * one switch over the type's kind; records, collections and shared pointers lead back into it for
 * their parts. A ReadError thrown deep inside gains a name or an index at each record, map or list
 * it passes on its way out. All writers append to one string that is handed down.
 */
#include "engine/base/Json.h"

#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>
#include <nlohmann/json.hpp>

namespace Engine {
namespace {

// Deeper text can't be meant well and would exhaust the stack.
constexpr size_t deepest = 200;

// Takes the parser's events in the order of the text. Each open bracket has a Level on the stack,
// and a finished value goes into the Level on top. The callbacks return true to go on; a failure
// leaves by a thrown ReadError instead of false.
class TreeBuilder : public nlohmann::json_sax<nlohmann::json> {
 public:
  // The first Level stands for no bracket. It acts as a list, so that Add needs no special case
  // for the outermost value.
  explicit TreeBuilder(std::string_view text) : text(text) { open.emplace_back(); }

  // Call it once, after a parse that didn't throw: then the first Level holds exactly one item,
  // which is moved out.
  Json Result() { return std::move(open[0].items.at(0)); }

  bool null() override { return Add(nullptr); }
  bool boolean(bool value) override { return Add(value); }
  bool number_integer(int64_t value) override { return Add(value); }
  // Integers without a minus sign arrive here. One above INT64_MAX has no place in int64_t and
  // becomes a double, which may round its last digits.
  bool number_unsigned(uint64_t value) override {
    return value <= INT64_MAX ? Add(value) : Add(static_cast<double>(value));
  }
  bool number_float(double value, const std::string&) override { return Add(value); }
  bool string(std::string& value) override { return Add(std::move(value)); }
  // JSON text has no binary values; the parser's interface asks for this method all the same.
  bool binary(nlohmann::json::binary_t&) override { return Add(nullptr); }
  bool start_object(size_t) override { return Open(true); }
  bool key(std::string& name) override {
    // The key waits in its Level until the value is complete, even while deeper levels open and
    // close above it.
    open.back().key = std::move(name);
    return true;
  }
  bool end_object() override { return Close(); }
  bool start_array(size_t) override { return Open(false); }
  bool end_array() override { return Close(); }

  bool parse_error(size_t position, const std::string&, const nlohmann::detail::exception&) override {
    const std::string_view before = text.substr(0, position == 0 ? 0 : position - 1);
    const auto line = std::ranges::count(before, '\n') + 1;
    const size_t column = before.size() - (before.rfind('\n') + 1) + 1;
    throw ReadError("is not JSON", "line " + std::to_string(line) + ", column " + std::to_string(column));
  }

 private:
  struct Level {
    bool isObject = false;
    std::string key;
    Json::Map entries;
    Json::List items;
  };

  bool Open(bool isObject) {
    // The stack also holds the first Level, so 200 nested brackets pass and the next one throws.
    if (open.size() > deepest) throw ReadError("is nested too deeply");
    open.emplace_back().isObject = isObject;
    return true;
  }
  bool Close() {
    // The Level has to leave the stack before Add runs, because Add puts the value into whatever
    // is on top.
    Level done = std::move(open.back());
    open.pop_back();
    return done.isObject ? Add(std::move(done.entries)) : Add(std::move(done.items));
  }
  template <class Value>
  bool Add(Value value) {
    Level& level = open.back();
    if (level.isObject) {
      // A key that comes twice gives two entries. operator[] finds the first, while ReadRecord
      // goes through both in order.
      level.entries.emplace_back(std::move(level.key), std::move(value));
    } else {
      level.items.emplace_back(std::move(value));
    }
    return true;
  }

  std::string_view text;
  std::vector<Level> open;  // the outermost holds the whole as its only item
};

// True only when the whole text is one number that fits the type: "12" passes, while "", " 12",
// "+12" and "12a" fail.
template <class Number>
bool ParseNumber(std::string_view text, Number& value) {
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  return error == std::errc() && end == text.data() + text.size();
}

void WriteText(std::string& out, std::string_view text) {
  static constexpr char digits[] = "0123456789abcdef";
  // The two texts run in parallel: a character at one position of the first is written as a
  // backslash and the letter at the same position of the second. A line break is at 2 and gives n.
  static constexpr std::string_view special = "\b\t\n\f\r\"\\", letters = "btnfr\"\\";
  out += '"';
  for (const char letter : text) {
    if (const size_t found = special.find(letter); found != std::string_view::npos) {
      out += '\\';
      out += letters[found];
    } else if (static_cast<unsigned char>(letter) < 0x20) {
      out += "\\u00";
      out += digits[letter / 16];
      out += digits[letter % 16];
    } else {
      out += letter;
    }
  }
  out += '"';
}

template <class Number>
void WriteNumber(std::string& out, Number number) {
  if constexpr (std::is_floating_point_v<Number>) {
    // JSON has no form for infinity or NaN. Reading null later leaves the target as it was.
    if (!std::isfinite(number)) {
      out += "null";
      return;
    }
  }
  char digits[32];
  // Without a precision, to_chars gives the shortest digits that read back to the same value; 32
  // characters are enough for a 64-bit integer or a double.
  const std::string_view text(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
  out += text;
  // Keeps a real number apart from an integer: 3.0 would come out as 3 and be parsed as int64_t.
  // Texts such as 0.5 or 1e+30 already show what they are.
  if (std::is_floating_point_v<Number> && text.find_first_of(".e") == std::string_view::npos) out += ".0";
}

// Writes the parts between brackets, with commas.
class Row {
 public:
  Row(std::string& out, char open, char close) : out(out), close(close) { out += open; }
  // The closing bracket comes at the end of the scope, so whatever belongs behind it has to be
  // written after the Row is gone.
  ~Row() { out += close; }
  // Call it once before each part; it puts the comma in front of all but the first.
  std::string& Next() {
    if (!first) out += ',';
    first = false;
    return out;
  }

 private:
  std::string& out;
  char close;
  bool first = true;
};

// Accepts an integer, a real number or a text that holds a number, as long as the value fits the
// target type. The target is written only after that check, so a failure leaves it unchanged.
template <class Number>
void ReadNumber(const Json& json, void* target) {
  Number number{};
  bool fits = false;
  if (const int64_t* integer = json.As<int64_t>()) {
    number = static_cast<Number>(*integer);
    // Casting there and back shows whether an integer fits: -1 as uint32_t becomes 4294967295,
    // which differs from -1. A floating-point target takes any integer, rounded if need be.
    fits = std::is_floating_point_v<Number> || static_cast<int64_t>(number) == *integer;
  } else if (const double* real = json.As<double>()) {
    if constexpr (std::is_floating_point_v<Number>) {
      number = static_cast<Number>(*real);
      fits = true;
    } else {
      // The first value above the range, computed so that it is exact as a double. For int32_t:
      // 2147483647 / 2 + 1 = 1073741824, times 2 = 2147483648. The maximum of int64_t itself would
      // round when converted.
      constexpr double beyond = static_cast<double>(std::numeric_limits<Number>::max() / 2 + 1) * 2;
      // Only whole numbers fit, so 5.0 passes and 5.5 doesn't; NaN fails the first comparison. The
      // cast must wait for these checks, as casting a double outside the range is undefined.
      fits = *real == std::floor(*real) && *real < beyond &&
             *real >= static_cast<double>(std::numeric_limits<Number>::min());
      if (fits) number = static_cast<Number>(*real);
    }
  } else if (const std::string* text = json.As<std::string>()) {
    // ReadMap relies on this branch for number keys, since a key in JSON is always a text.
    fits = ParseNumber(*text, number);
  }
  if (!fits) throw ReadError("is not a number of this kind");
  *static_cast<Number*>(target) = number;
}

// Takes a list of exactly the right length or an object with the keys x, y, z and w as far as the
// vector has them. Parts that are missing or null keep what Vector{} gives, so {"y":2} sets only
// y. The target is assigned at the end, after all parts were read.
template <class Vector>
void ReadVector(const Json& json, void* target) {
  Vector vector{};
  const bool list = json.As<Json::List>() && json.Items().size() == static_cast<size_t>(Vector::length());
  if (!list && !json.As<Json::Map>()) throw ReadError("is not a vector of this length");
  for (int i = 0; i < Vector::length(); ++i) {
    const Json& part = list ? json[static_cast<size_t>(i)] : json[std::string_view("xyzw").substr(i, 1)];
    if (!part.Empty()) ReadNumber<float>(part, &vector[i]);
  }
  *static_cast<Vector*>(target) = vector;
}

// Writes the list form, one of the two that ReadVector takes.
template <class Vector>
void WriteVector(std::string& out, const void* value) {
  const Vector& vector = *static_cast<const Vector*>(value);
  Row row(out, '[', ']');
  for (int i = 0; i < Vector::length(); ++i) WriteNumber(row.Next(), vector[i]);
}

// A text is looked up among the names first. One that isn't found goes to ReadNumber, so "3" is
// still read as 3 and an unknown name throws. A number is not compared with the named values.
void ReadEnumeration(const Json& json, const ValueType& type, void* value) {
  int32_t number = 0;
  const std::string* name = json.As<std::string>();
  const auto found = name ? std::ranges::find(type.names, *name, &ValueType::Name::name) : type.names.end();
  if (found != type.names.end()) {
    number = found->number;
  } else {
    ReadNumber<int32_t>(json, &number);
  }
  // Copies four bytes, so the enumeration behind the pointer has to be 32 bits wide.
  std::memcpy(value, &number, sizeof number);
}

// Walks through the entries of the JSON, not through the members, which is why members that are
// absent stay untouched.
void ReadRecord(const Json& json, const ValueType& type, void* record) {
  if (!json.As<Json::Map>()) throw ReadError("is not an object");
  const std::span<const Member> members = type.members();
  for (const auto& [name, entry] : json.Entries()) {
    const Member* member = FindMember(members, name);
    if (!member) continue;
    try {
      member->change(record, [&](void* value) {
        JsonDetail::Read(entry, *member->type, value);
        // True tells `change` to carry the value through to a member behind a setter.
        return true;
      });
    } catch (ReadError& error) {
      // Catching by reference and rethrowing with a bare throw passes on the same error, so each
      // level adds its part, from the innermost outwards.
      error.Within(name);
      throw;
    }
  }
}

// The old content is cleared first, so the result holds just what the JSON lists. A null item
// still adds an element with its default: [1,null,3] gives 1, 0, 3 in a list of integers. If an
// item fails, those before it have already been added.
void ReadList(const Json& json, const ValueType& type, void* list) {
  if (!json.As<Json::List>()) throw ReadError("is not a list");
  type.clear(list);
  for (size_t i = 0; i < json.Items().size(); ++i) {
    try {
      type.add(list, [&](void*, void* element) { JsonDetail::Read(json[i], *type.element, element); });
    } catch (ReadError& error) {
      error.Within("[" + std::to_string(i) + "]");
      throw;
    }
  }
}

void ReadMap(const Json& json, const ValueType& type, void* map) {
  if (!json.As<Json::Map>()) throw ReadError("is not an object");
  type.clear(map);
  for (const auto& [name, entry] : json.Entries()) {
    try {
      type.add(map, [&](void* key, void* element) {
        // The name turns into a text Json and is read like a value, so "12" can fill an integer
        // key and a name an enumeration key.
        JsonDetail::Read(name, *type.key, key);
        JsonDetail::Read(entry, *type.element, element);
      });
    } catch (ReadError& error) {
      error.Within(name);
      throw;
    }
  }
}

// JSON keys must be texts. A key that is written with quotes stays as it is; a number such as 12
// gets them here and becomes "12".
void WriteKey(std::string& out, const ValueType& type, const void* key) {
  std::string text;
  JsonDetail::Write(text, type, key);
  out += text.starts_with('"') ? text : '"' + text + '"';
  out += ':';
}

}  // namespace

Json::Json() = default;
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json& Json::operator=(const Json&) = default;
Json& Json::operator=(Json&&) noexcept = default;
Json::~Json() = default;

Json::Json(float value) {
  char digits[32];
  // Plain widening would keep the float's error and give 0.10000000149011612.
  double shortest = value;  // the same digits, so that 0.1f is written as 0.1
  std::from_chars(digits, std::to_chars(digits, digits + sizeof digits, value).ptr, shortest);
  this->value = shortest;
}

Json Json::Parse(std::string_view text) {
  TreeBuilder builder(text);
  // The returned bool can be ignored, because TreeBuilder reports its failures by throwing. The
  // builder keeps only a view, so `text` must stay alive until the parse is over.
  nlohmann::json::sax_parse(text, &builder);
  return builder.Result();
}

// A real number is not converted and gives 0, even when it is whole; Number takes both kinds.
int64_t Json::Integer() const {
  if (const int64_t* integer = As<int64_t>()) return *integer;
  int64_t number = 0;
  if (const std::string* text = As<std::string>()) ParseNumber(*text, number);
  return number;
}

double Json::Number() const {
  if (const double* real = As<double>()) return *real;
  if (const int64_t* integer = As<int64_t>()) return static_cast<double>(*integer);
  double number = 0;
  if (const std::string* text = As<std::string>()) ParseNumber(*text, number);
  return number;
}

const std::string& Json::Text() const {
  // Gives the returned reference something to point to that outlives the call. In the other case
  // it points into this Json and ends with it.
  static const std::string none;
  const std::string* text = As<std::string>();
  return text ? *text : none;
}

const Json::List& Json::Items() const {
  static const List none;
  const List* list = As<List>();
  return list ? *list : none;
}

const Json::Map& Json::Entries() const {
  static const Map none;
  const Map* map = As<Map>();
  return map ? *map : none;
}

// Searches from the front. A missing key, or a value that is no object, gives a shared empty Json,
// so json["a"]["b"] needs no check in between.
const Json& Json::operator[](std::string_view key) const {
  static const Json none;
  const Map& entries = Entries();
  const auto found = std::ranges::find(entries, key, &Map::value_type::first);
  return found == entries.end() ? none : found->second;
}

const Json& Json::operator[](size_t position) const {
  static const Json none;
  return position < Items().size() ? Items()[position] : none;
}

void Json::Set(std::string_view key, Json entry) {
  // Whatever else the value held before is lost here.
  if (!As<Map>()) value = Map();
  Map& entries = std::get<Map>(value);
  const auto found = std::ranges::find(entries, key, &Map::value_type::first);
  if (found == entries.end()) {
    entries.emplace_back(key, std::move(entry));
  } else {
    // Replaced in place, so the key keeps its position in the order.
    found->second = std::move(entry);
  }
}

std::string Json::Write() const {
  std::string text;
  Append(text);
  return text;
}

void Json::Append(std::string& out) const {
  if (const bool* flag = As<bool>()) {
    out += *flag ? "true" : "false";
  } else if (const int64_t* integer = As<int64_t>()) {
    WriteNumber(out, *integer);
  } else if (const double* real = As<double>()) {
    WriteNumber(out, *real);
  } else if (const std::string* text = As<std::string>()) {
    WriteText(out, *text);
  } else if (const List* list = As<List>()) {
    Row row(out, '[', ']');
    for (const Json& item : *list) item.Append(row.Next());
  } else if (const Map* map = As<Map>()) {
    Row row(out, '{', '}');
    for (const auto& [key, entry] : *map) {
      WriteText(row.Next(), key);
      out += ':';
      entry.Append(out);
    }
  } else {
    out += "null";
  }
}

// Null returns before the switch, whatever the kind. That is how members keep their defaults, and
// a shared pointer or a list keeps its content too.
void JsonDetail::Read(const Json& json, const ValueType& type, void* value) {
  if (json.Empty()) return;
  switch (type.kind) {
    case ValueKind::Bool:
      if (!json.As<bool>()) throw ReadError("is neither true nor false");
      *static_cast<bool*>(value) = json.Flag();
      return;
    case ValueKind::Int32:
      return ReadNumber<int32_t>(json, value);
    case ValueKind::UInt32:
      return ReadNumber<uint32_t>(json, value);
    case ValueKind::Int64:
      return ReadNumber<int64_t>(json, value);
    case ValueKind::DateTime:
      return ReadNumber<int64_t>(json, &static_cast<DateTime*>(value)->milliseconds);
    case ValueKind::TimeSpan:
      return ReadNumber<int64_t>(json, &static_cast<TimeSpan*>(value)->milliseconds);
    case ValueKind::Float:
      return ReadNumber<float>(json, value);
    case ValueKind::Double:
      return ReadNumber<double>(json, value);
    case ValueKind::Text:
      if (!json.As<std::string>()) throw ReadError("is not a text");
      *static_cast<std::string*>(value) = json.Text();
      return;
    case ValueKind::Enumeration:
      return ReadEnumeration(json, type, value);
    case ValueKind::Vector2:
      return ReadVector<Vector2>(json, value);
    case ValueKind::Vector3:
      return ReadVector<Vector3>(json, value);
    case ValueKind::Vector4:
      return ReadVector<Vector4>(json, value);
    case ValueKind::Color:
      *static_cast<Color*>(value) = Color::FromText(json.Text());
      return;
    case ValueKind::Record:
      // For example, a record whose own default size is 1 sits in one that sets it to 5:
      // {"inner":{}} gives 1, not 5. Types that can't be assigned have no `copy` and skip this
      // step.
      if (type.copy) type.copy(type.fresh(), value, nullptr);  // what the record around it made is replaced
      return ReadRecord(json, type, value);
    case ValueKind::Shared:
      // The pointer gets a new object, so other owners of the old one don't see the change. It
      // goes straight to ReadRecord: the element has to be a record, and being new it needs no
      // reset.
      return ReadRecord(json, *type.element, type.renew(value));
    case ValueKind::List:
    case ValueKind::Set:
      return ReadList(json, type, value);
    case ValueKind::Map:
      return ReadMap(json, type, value);
    case ValueKind::Other:
      if (type.readJson) return type.readJson(json, value);
      throw ReadError("has no JSON form");
  }
}

// Shared objects are followed by content: one that is reached twice is written twice, and a circle
// of them would never end. Callers must pass data without circles.
void JsonDetail::Write(std::string& out, const ValueType& type, const void* value) {
  switch (type.kind) {
    case ValueKind::Bool:
      out += *static_cast<const bool*>(value) ? "true" : "false";
      return;
    case ValueKind::Int32:
    case ValueKind::Enumeration: {
      int32_t number;
      // An enumeration goes out as its number, not its name; ReadEnumeration takes both.
      std::memcpy(&number, value, sizeof number);
      return WriteNumber(out, number);
    }
    case ValueKind::UInt32:
      return WriteNumber(out, *static_cast<const uint32_t*>(value));
    case ValueKind::Int64:
      return WriteNumber(out, *static_cast<const int64_t*>(value));
    case ValueKind::DateTime:
      return WriteNumber(out, static_cast<const DateTime*>(value)->milliseconds);
    case ValueKind::TimeSpan:
      return WriteNumber(out, static_cast<const TimeSpan*>(value)->milliseconds);
    case ValueKind::Float:
      return WriteNumber(out, *static_cast<const float*>(value));
    case ValueKind::Double:
      return WriteNumber(out, *static_cast<const double*>(value));
    case ValueKind::Text:
      return WriteText(out, *static_cast<const std::string*>(value));
    case ValueKind::Vector2:
      return WriteVector<Vector2>(out, value);
    case ValueKind::Vector3:
      return WriteVector<Vector3>(out, value);
    case ValueKind::Vector4:
      return WriteVector<Vector4>(out, value);
    case ValueKind::Color:
      return WriteText(out, static_cast<const Color*>(value)->ToText());
    case ValueKind::Record: {
      Row row(out, '{', '}');
      // All members are written, also those that still have their default.
      for (const Member& member : type.members()) {
        WriteText(row.Next(), member.name);
        out += ':';
        member.look(value, [&](const void* entry) { Write(out, *member.type, entry); });
      }
      return;
    }
    case ValueKind::Shared:
      // An empty pointer becomes null, which leaves the pointer as it is when read back.
      if (const void* target = type.target(value)) return Write(out, *type.element, target);
      out += "null";
      return;
    case ValueKind::List:
    case ValueKind::Set: {
      Row row(out, '[', ']');
      // Lists and sets have no keys; the first argument is null there.
      type.visit(value, [&](const void*, const void* element) { Write(row.Next(), *type.element, element); });
      return;
    }
    case ValueKind::Map: {
      Row row(out, '{', '}');
      type.visit(value, [&](const void* key, const void* element) {
        WriteKey(row.Next(), *type.key, key);
        Write(out, *type.element, element);
      });
      return;
    }
    case ValueKind::Other:
      if (type.writeJson) return type.writeJson(out, value);
      out += "null";
      return;
  }
}

}  // namespace Engine
