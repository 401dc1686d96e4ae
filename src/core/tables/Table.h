#pragma once

#include <memory>
#include <span>
#include <unordered_map>
#include <utility>

#include "core/tables/TableItem.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/TypeName.h"

namespace Nuvor::Game {

// A table as the package holds it. `Indexs` is JSON text: for each indexed column, from its values to the ids
// of the rows that have them; empty for a table without indexed columns.
template <class T>
struct ScTable {
  std::vector<T> items;
  std::string Indexs;

  static constexpr auto Fields() {
    return FieldList(Field{"items", 1, &ScTable::items}, Field{"Indexs", 2, &ScTable::Indexs});
  }
};

// Column name to column value to row ids, in the order in which searches give them.
using ColumnIndex = Engine::OrderedMap<std::string, Engine::OrderedMap<int64_t, std::vector<uint32_t>>>;

// Column name and the value that it must have.
using ColumnMatch = std::pair<std::string_view, int64_t>;

// What all tables have in common: where each row stands, and what the index says.
struct TableIndex {
  std::unordered_map<uint32_t, size_t> places;
  ColumnIndex columns;

  void Add(uint32_t id, size_t place, std::string_view table);
  void ReadColumns(const std::string& text);
  std::span<const uint32_t> Find(const ColumnMatch& match, std::string_view table) const;
  std::vector<uint32_t> Find(std::span<const ColumnMatch> matches, std::string_view table) const;
};

// The rows of one data table. All tables are filled once, at the start of the game, and then never change, so
// rows may be pointed at for the rest of the run. Asking before that logs an error and finds nothing.
template <class T>
class Table {
 public:
  static bool IsLoadDone() { return data != nullptr; }

  // None when there is no such row.
  static const T* FindItemByID(uint32_t id) {
    if (!data) {
      Engine::Log::Error("Table [{0}] Data is Null,Can't FindItemByID {1}", name, id);
      return nullptr;
    }
    const auto found = data->index.places.find(id);
    return found == data->index.places.end() ? nullptr : &data->rows[found->second];
  }
  static bool ContainsID(uint32_t id) { return FindItemByID(id) != nullptr; }

  static int Count() {
    if (data) return static_cast<int>(data->rows.size());
    Engine::Log::Error("Table [{0}] Total Count Can't Access,because Data is Null", name);
    return 0;
  }

  // By position in the table, from 0. Beyond its end: none, and an error in the log.
  static const T* At(int position) {
    if (!data) {
      Engine::Log::Error("Table [{0}] Data is Null,Can't Access.", name);
    } else if (position >= 0 && position < Count()) {
      return &data->rows[static_cast<size_t>(position)];
    } else {
      Engine::Log::Error("Table [{0}] Index At {1} out of bounds", name, position);
    }
    return nullptr;
  }

  // All rows and their ids in the order of the table.
  static std::span<const T> TableValues() {
    return data ? std::span<const T>(data->rows) : std::span<const T>();
  }
  static std::vector<uint32_t> TableKeys() {
    std::vector<uint32_t> ids;
    for (const T& row : TableValues()) ids.push_back(row.id);
    return ids;
  }

  // The rows with all these values, in the order of the last column's index. Only for the columns in
  // T::indexed.
  static std::vector<const T*> FinItemsByMatch(std::span<const ColumnMatch> matches) {
    std::vector<const T*> rows;
    for (const uint32_t id : Index().Find(matches, name)) rows.push_back(FindItemByID(id));
    return rows;
  }
  static std::vector<const T*> FinItemsByMatch(std::string_view column, int64_t value) {
    const ColumnMatch match(column, value);
    return FinItemsByMatch(std::span(&match, 1));
  }
  // Only their ids, which takes no memory.
  static std::span<const uint32_t> FindIdsByMatch(std::string_view column, int64_t value) {
    return Index().Find(ColumnMatch(column, value), name);
  }

  // For the loader and tests. Throws ReadError when the texts inside are damaged.
  static void Fill(ScTable<T> table) {
    auto fresh = std::make_unique<Data>();
    fresh->rows = std::move(table.items);
    fresh->index.ReadColumns(table.Indexs);
    for (size_t place = 0; place < fresh->rows.size(); ++place) {
      fresh->index.Add(fresh->rows[place].id, place, name);
      if constexpr (requires { fresh->rows[place].OnLoaded(); }) fresh->rows[place].OnLoaded();
    }
    data = std::move(fresh);
  }

 private:
  struct Data {
    std::vector<T> rows;
    TableIndex index;
  };

  static const TableIndex& Index() {
    static const TableIndex none;
    return data ? data->index : none;
  }

  static constexpr std::string_view name = Engine::ShortName<T>();
  static inline std::unique_ptr<Data> data;
};

}  // namespace Nuvor::Game
