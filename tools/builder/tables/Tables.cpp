/*
 * Builds the game's tables from CSV files, and brings single files into a normal form. Both work
 * through the type descriptions of the rows: a column name leads to a member, and the member's
 * type tells how to read a cell. ReadTables goes from table to row to cell and gathers what is
 * wrong in one Problems, so that writers see all of it at once. NormalForm reads each cell and
 * writes it back, leaving alone what it can't read.
 */
#include "builder/tables/Tables.h"

#include <filesystem>
#include <unordered_set>

#include "builder/tables/Csv.h"
#include "core/tables/Setting.h"
#include "engine/base/Json.h"
#include "engine/base/ProtocolBuffers.h"

namespace Builder {
namespace {

using Engine::Member;
using Engine::ValueKind;
using Engine::ValueType;
using Nuvor::Game::ColumnIndex;
using Nuvor::Game::ScTable;
using Nuvor::Game::TableItem;
using Nuvor::Game::Tables::tTableRoot;

// Enumerations may also stand as numbers; lists of lists are JSON.
bool ReadCell(const ValueType& type, void* value, std::string_view text) {
  if (type.read && type.read(text, value, nullptr)) return true;
  if (type.kind == ValueKind::Enumeration) {
    int32_t number = -1;
    Engine::ReadAttribute(text, number);
    // A number counts only if it belongs to a known name; that name is then read in its place.
    const auto name = std::ranges::find(type.names, number, &ValueType::Name::number);
    return name != type.names.end() && type.read(name->name, value, nullptr);
  }
  // A type with a reader of its own has refused the text already; JSON is for types without one.
  if (type.read) return false;
  try {
    Engine::JsonDetail::Read(Engine::Json::Parse(text), type, value);
    return true;
  } catch (const Engine::ReadError&) {
    return false;
  }
}

std::string WriteCell(const ValueType& type, const void* value) {
  if (type.write) return type.write(value);
  std::string text;
  Engine::JsonDetail::Write(text, type, value);
  return text;
}

const char* Expected(const ValueType& type) {
  switch (type.kind) {
    case ValueKind::Bool:
      return "true or false";
    case ValueKind::Int32:
    case ValueKind::UInt32:
      return "a whole number";
    case ValueKind::Float:
      return "a number";
    case ValueKind::Enumeration:
      return "one of the known names";
    case ValueKind::Vector2:
      return "two numbers with a blank between";
    default:
      // Elements that have elements themselves make it a list of lists.
      return type.element->element ? "a list of lists like [[1,2],[3]]" : "a list like 1;2;3";
  }
}

// Rows of tGlobal are called by their names.
using Nuvor::Game::Setting;
constexpr std::string_view settings = "tGlobal";

// Puts numbers in place of names in the first cells, because ids are read as numbers. A cell that
// names no setting stays as it is.
void NumberSettings(std::span<CsvLine> lines) {
  for (CsvLine& line : lines) {
    Setting setting{};
    if (Engine::ValueByName(line.cells[0], setting))
      line.cells[0] = std::to_string(static_cast<uint32_t>(setting));
  }
}

void NameSettings(std::span<CsvLine> lines) {
  for (CsvLine& line : lines) {
    uint32_t number = 0;
    Engine::ReadAttribute(line.cells[0], number);
    const std::string_view name = Engine::NameOf(static_cast<Setting>(number));
    if (!name.empty()) line.cells[0] = name;
  }
}

std::string PlaceOf(const std::string& file, const CsvLine& line) {
  uint32_t id = 0;
  if (Engine::ReadAttribute(line.cells[0], id)) return file + ", row " + line.cells[0];
  return file + ", line " + std::to_string(line.number);
}

// The members that the columns of a file mean; null for a column that the game doesn't know.
std::vector<const Member*> ColumnsOf(const CsvLine& header, const ValueType& row) {
  std::vector<const Member*> columns;
  for (const std::string& name : header.cells) columns.push_back(Engine::FindMember(row.members(), name));
  return columns;
}

// Columns in which no row has anything, but for those that the game doesn't know: somebody should hear of
// them.
void LeaveOutEmpty(std::span<CsvLine> lines, const std::vector<const Member*>& columns) {
  // Runs from the last column to the first, so that erasing a cell doesn't shift those still to be
  // looked at. Each line must have a cell for every column.
  for (size_t i = columns.size(); i-- > 0;) {
    const auto isEmpty = [i](const CsvLine& line) { return line.cells[i].empty(); };
    // With nothing but a header, all_of would be true for every column and would remove them all.
    if (!columns[i] || lines.size() == 1 || !std::ranges::all_of(lines.subspan(1), isEmpty)) continue;
    for (CsvLine& line : lines) line.cells.erase(line.cells.begin() + static_cast<ptrdiff_t>(i));
  }
}

void ReadRow(const CsvLine& line, const std::vector<const Member*>& columns, void* row,
             const std::string& file, Problems& problems) {
  // A row may be shorter than the header: the members without a cell keep the values of a new row,
  // as they do for empty cells.
  for (size_t i = 0; i < std::min(columns.size(), line.cells.size()); ++i) {
    const std::string& cell = line.cells[i];
    if (!columns[i] || cell.empty()) continue;
    if (!columns[i]->change(row, [&](void* value) { return ReadCell(*columns[i]->type, value, cell); })) {
      problems.Add(PlaceOf(file, line), "{0} is \"{1}\" but must be {2}", columns[i]->name, cell,
                   Expected(*columns[i]->type));
    }
  }
  if (line.cells.size() > columns.size()) {
    problems.Add(PlaceOf(file, line), "has {0} cells for {1} columns: is a comma outside quotes?",
                 line.cells.size(), columns.size());
  }
}

void ReadRows(std::string_view text, const std::string& file, const ValueType& list, void* rows,
              Problems& problems) {
  std::vector<CsvLine> lines = ReadCsvTable(text);
  // Must come before the rows are read, or the names in the id column would be reported as wrong
  // numbers.
  if (file == "tables/" + std::string(settings) + ".csv") NumberSettings(lines);
  const std::vector<const Member*> columns = ColumnsOf(lines[0], *list.element);
  // Unknown columns are reported once for the file; ReadRow passes over them silently.
  for (size_t i = 0; i < columns.size(); ++i) {
    if (!columns[i]) problems.Add(file, "the game knows no column {0}", lines[0].cells[i]);
  }
  std::unordered_set<uint32_t> ids;
  for (const CsvLine& line : std::span(lines).subspan(1)) {
    list.add(rows, [&](void*, void* row) {
      ReadRow(line, columns, row, file, problems);
      // ReadCsvTable has made sure that the first column is id, so this is its member.
      const uint32_t id = columns[0]->Get<uint32_t>(row);
      if (id == 0) problems.Add(PlaceOf(file, line), "needs an id above 0");
      // An id of 0 has been reported above and isn't compared. For others, insert tells by its
      // second value whether the id is new.
      if (id != 0 && !ids.insert(id).second) problems.Add(PlaceOf(file, line), "another row has the same id");
    });
  }
}

// From each value of a column to the rows that have it, in row order.
ColumnIndex IndexOf(std::span<const std::string_view> names, const ValueType& list, const void* rows) {
  ColumnIndex index;
  const std::span<const Member> members = list.element->members();
  for (const std::string_view name : names) {
    const Member* column = Engine::FindMember(members, name);
    auto& values = index[std::string(name)];
    list.visit(rows, [&](const void*, const void* row) {
      // 64 bits hold both kinds without change, so -1 and 4294967295 remain different values.
      const int64_t value = column->Holds<int32_t>() ? column->Get<int32_t>(row) : column->Get<uint32_t>(row);
      values[value].push_back(members[0].Get<uint32_t>(row));
    });
  }
  return index;
}

template <class T>
void ReadTable(const Reader& read, const char* name, ScTable<T>& table, Problems& problems) {
  const std::string file = std::string("tables/") + name + ".csv";
  const ValueType& list = Engine::typeOf<std::vector<T>>;
  // An error that ends one file becomes a problem like the others, and the next tables are still
  // read.
  try {
    ReadRows(read(file), file, list, &table.items, problems);
  } catch (const BuildError& error) {
    problems.Add(file, "{0}", error.what());
  }
  // Only for row types that declare indexed columns.
  if constexpr (requires { T::indexed; })
    table.Indexs = Engine::WriteJson(IndexOf(T::indexed, list, &table.items));
}

// Calls back with a new row of that table.
void WithRow(const Member& table, Engine::FunctionRef<void(void*, void*)> use) {
  tTableRoot root;
  const Member& items = table.type->members()[0];
  table.change(&root, [&](void* rows) {
    return items.change(rows, [&](void* list) {
      items.type->add(list, use);
      return true;
    });
  });
}

// Reads each cell into the row and writes it back in the type's own spelling. Cells that can't be
// read and those of unknown columns keep their text.
void Normalize(CsvLine& line, const std::vector<const Member*>& columns, void* row) {
  for (size_t i = 0; i < columns.size(); ++i) {
    std::string& cell = line.cells[i];
    if (!columns[i] || cell.empty()) continue;
    columns[i]->change(row, [&](void* value) {
      if (ReadCell(*columns[i]->type, value, cell)) cell = WriteCell(*columns[i]->type, value);
      // True in either case: a cell that can't be read is no failure here.
      return true;
    });
  }
}

}  // namespace

tTableRoot ReadTables(const Reader& read, Problems& problems) {
  tTableRoot root;
  Engine::ForEachField<tTableRoot>(
      [&](const auto& field) { ReadTable(read, field.name, root.*field.member, problems); });
  return root;
}

std::string NormalForm(const std::string& table, std::string_view text) {
  const Member* member = Engine::FindMember(tTableRoot::Tables(), table);
  if (!member) throw BuildError("the game has no such table");
  std::vector<CsvLine> lines = ReadCsv(text);
  if (lines.empty()) return "";
  // From the table's type through its first member, the list of items, to the type of a row.
  const std::vector<const Member*> columns = ColumnsOf(lines[0], *member->type->members()[0].type->element);
  if (table == settings) NumberSettings(lines);
  for (CsvLine& line : std::span(lines).subspan(1)) {
    // Fills short rows up with empty cells, since the steps below expect one for each column.
    // Cells beyond the header are kept.
    line.cells.resize(std::max(columns.size(), line.cells.size()));
    WithRow(*member, [&](void*, void* row) { Normalize(line, columns, row); });
  }
  // Names come back only after Normalize, which needs numbers as ids.
  if (table == settings) NameSettings(lines);
  // Comes last, because afterwards the cells no longer match the places in columns.
  LeaveOutEmpty(lines, columns);
  return WriteCsv(lines);
}

void PlanTables(Plan& plan) {
  plan.Add("tables", [](Job& job) {
    // The file is written as the rows are declared: another declaration makes it again.
    for (const auto& header : std::filesystem::directory_iterator("src/core/tables")) {
      job.Read(std::filesystem::absolute(header));
    }
    Problems problems;
    const tTableRoot root = ReadTables([&](const std::string& file) { return job.Read(file); }, problems);
    // Throws before anything is written, so a table with problems gives no asset.
    problems.Throw();
    job.Write("Table/tTableRoot.asset", root.Write());
  });
}

}  // namespace Builder
