/*
 * Reads tables and columns whose names are known only at run time, by way of the member
 * descriptions of their types. VisitRows finds the table and hands its rows on as untyped pointers
 * together with their type; the other methods build on it. An unknown table throws
 * std::logic_error at once, an unknown column only when a row is visited, so an empty table hides
 * it.
 */
#include "builder/check/Rows.h"

#include "builder/Build.h"
#include "engine/base/Member.h"

namespace Builder {
namespace {

using Engine::Member;
using Engine::ValueKind;
using Engine::ValueType;

// Relies on the id being the first member of a row type, stored as uint32_t.
uint32_t IdOf(const void* row, const ValueType& type) { return type.members()[0].Get<uint32_t>(row); }

const Member& Column(const ValueType& row, std::string_view name) {
  const Member* column = Engine::FindMember(row.members(), name);
  if (!column) throw std::logic_error("no column " + std::string(name));
  return *column;
}

void AppendNumber(std::vector<int64_t>& numbers, const ValueType& type, const void* value) {
  // A value of another kind adds nothing, so such a column yields empty lists instead of an error.
  if (type.kind == ValueKind::Int32) numbers.push_back(*static_cast<const int32_t*>(value));
  if (type.kind == ValueKind::UInt32) numbers.push_back(*static_cast<const uint32_t*>(value));
}

}  // namespace

// First steps by the whole size and so stops after one number, any other part by 2: from 5, 10, 7,
// 20 come 5 or 5, 7. An empty list never enters the loop, so a step of 0 can't hang it.
std::vector<int64_t> Pick(const std::vector<int64_t>& numbers, Meaning::Part part) {
  if (part == Meaning::All) return numbers;
  std::vector<int64_t> picked;
  for (size_t i = 0; i < numbers.size(); i += part == Meaning::First ? numbers.size() : 2)
    picked.push_back(numbers[i]);
  return picked;
}

void Rows::VisitRows(std::string_view table, Visitor visitor) const {
  const Member* member = Engine::FindMember(Nuvor::Game::Tables::tTableRoot::Tables(), table);
  if (!member) throw std::logic_error("no table " + std::string(table));
  // The rows must be the first member of the table's type.
  const Member& items = member->type->members()[0];
  member->look(&root, [&](const void* scTable) {
    items.look(scTable, [&](const void* list) {
      items.type->visit(list, [&](const void*, const void* row) { visitor(row, *items.type->element); });
    });
  });
}

bool Rows::Has(std::string_view table, int64_t id) const {
  bool found = false;
  VisitRows(table, [&](const void* row, const ValueType& type) { found |= IdOf(row, type) == id; });
  return found;
}

bool Rows::Any(std::string_view table) const {
  bool any = false;
  VisitRows(table, [&](const void*, const ValueType&) { any = true; });
  return any;
}

void Rows::VisitNumbers(std::string_view table, std::string_view column, Meaning::Part part,
                        Engine::FunctionRef<void(uint32_t, const std::vector<int64_t>&)> visitor) const {
  VisitRows(table, [&](const void* row, const ValueType& type) {
    const Member& member = Column(type, column);
    std::vector<int64_t> numbers;
    member.look(row, [&](const void* value) {
      if (member.type->kind != ValueKind::List) return AppendNumber(numbers, *member.type, value);
      member.type->visit(value, [&](const void*, const void* entry) {
        AppendNumber(numbers, *member.type->element, entry);
      });
    });
    visitor(IdOf(row, type), Pick(numbers, part));
  });
}

void Rows::VisitTexts(std::string_view table, std::string_view column,
                      Engine::FunctionRef<void(uint32_t, const std::string&)> visitor) const {
  VisitRows(table, [&](const void* row, const ValueType& type) {
    Column(type, column).look(row, [&](const void* value) {
      visitor(IdOf(row, type), *static_cast<const std::string*>(value));
    });
  });
}

std::map<uint32_t, size_t> Rows::SizesOf(std::string_view table, std::string_view column) const {
  std::map<uint32_t, size_t> sizes;
  VisitRows(table, [&](const void* row, const ValueType& type) {
    const Member& member = Column(type, column);
    // Made before the list is visited, so that a row with an empty list still appears, with 0.
    // Rows that share an id are added up.
    size_t& size = sizes[IdOf(row, type)];
    member.look(
        row, [&](const void* list) { member.type->visit(list, [&](const void*, const void*) { ++size; }); });
  });
  return sizes;
}

}  // namespace Builder
