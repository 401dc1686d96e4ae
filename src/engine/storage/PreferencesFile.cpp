#include "engine/storage/PreferencesFile.h"

#include <sqlite3.h>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

struct Finalizer {
  void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Statement = std::unique_ptr<sqlite3_stmt, Finalizer>;

// Empty when the text doesn't fit the file.
Statement Prepare(sqlite3* database, std::string_view text) {
  sqlite3_stmt* statement = nullptr;
  sqlite3_prepare_v2(database, text.data(), static_cast<int>(text.size()), &statement, nullptr);
  return Statement(statement);
}

int Run(sqlite3* database, const char* text) {
  return sqlite3_exec(database, text, nullptr, nullptr, nullptr);
}

void BindText(sqlite3_stmt* statement, int place, const std::string& text) {
  sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

void BindValue(sqlite3_stmt* statement, int place, const PreferenceValue& value) {
  if (const auto* text = std::get_if<std::string>(&value)) {
    BindText(statement, place, *text);
  } else if (const auto* number = std::get_if<float>(&value)) {
    sqlite3_bind_double(statement, place, *number);
  } else if (const auto* integer = std::get_if<int32_t>(&value)) {
    sqlite3_bind_int(statement, place, *integer);
  } else {
    sqlite3_bind_null(statement, place);
  }
}

std::string Text(sqlite3_stmt* row, int column) {
  const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
  return {text ? text : "", static_cast<size_t>(sqlite3_column_bytes(row, column))};
}

PreferenceValue Value(sqlite3_stmt* row, int column) {
  switch (sqlite3_column_type(row, column)) {
    case SQLITE_INTEGER:
      return sqlite3_column_int(row, column);
    case SQLITE_FLOAT:
      return static_cast<float>(sqlite3_column_double(row, column));
    default:
      return Text(row, column);
  }
}

// Whether the file itself is at fault, and not the disk or another program.
bool MeansDamage(int result) {
  return result == SQLITE_NOTADB || result == SQLITE_CORRUPT || result == SQLITE_ERROR;
}

}  // namespace

void PreferencesFile::Closer::operator()(sqlite3* database) const { sqlite3_close(database); }

PreferencesFile::PreferencesFile(std::string path) : path(std::move(path)) {
  int result = Open();
  if (MeansDamage(result)) {
    damaged = true;
    MoveAside();
    result = Open();
  }
  if (result == SQLITE_OK) return;
  Log::Error("preferences can't be used: {0}: {1}", this->path, sqlite3_errstr(result));
  database = nullptr;
  content.clear();
}

int PreferencesFile::Open() {
  sqlite3* opened = nullptr;
  const int result = sqlite3_open(path.c_str(), &opened);
  database.reset(opened);
  if (result != SQLITE_OK) return result;
  sqlite3_busy_timeout(opened, 1000);  // a game that is just ending
  const int prepared =
      Run(opened,
          "PRAGMA locking_mode=EXCLUSIVE; BEGIN EXCLUSIVE;"
          "CREATE TABLE IF NOT EXISTS preferences(key TEXT PRIMARY KEY, value) WITHOUT ROWID;"
          "COMMIT");
  return prepared == SQLITE_OK ? ReadContent() : prepared;
}

int PreferencesFile::ReadContent() {
  content.clear();
  const Statement rows = Prepare(database.get(), "SELECT key, value FROM preferences");
  if (!rows) return sqlite3_errcode(database.get());
  int result;
  while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
    content.push_back({Text(rows.get(), 0), Value(rows.get(), 1)});
  }
  return result == SQLITE_DONE ? SQLITE_OK : result;
}

void PreferencesFile::MoveAside() {
  database = nullptr;
  std::string aside;
  for (int number = 1; aside.empty() || Files::Exists(aside); ++number) {
    aside = Format("{0}.damaged-{1}", path, number);
  }
  Log::Error("preferences are damaged; they lie in {0} now, and new ones begin", aside);
  Files::Move(path, aside);
  // What a broken-off change left behind belongs to the damaged file.
  if (Files::Exists(path + "-journal")) Files::Move(path + "-journal", aside + "-journal");
}

bool PreferencesFile::Write(const std::vector<Preference>& preferences) {
  if (!database) return false;
  const int result = WriteInTransaction(preferences);
  if (result == SQLITE_OK) return true;
  Log::Error("preferences can't be saved: {0}", sqlite3_errstr(result));
  if (!sqlite3_get_autocommit(database.get())) Run(database.get(), "ROLLBACK");
  return false;
}

int PreferencesFile::WriteInTransaction(const std::vector<Preference>& preferences) {
  if (const int result = Run(database.get(), "BEGIN"); result != SQLITE_OK) return result;
  const Statement replace = Prepare(database.get(), "REPLACE INTO preferences VALUES(?, ?)");
  if (!replace) return sqlite3_errcode(database.get());
  for (const Preference& preference : preferences) {
    BindText(replace.get(), 1, preference.key);
    BindValue(replace.get(), 2, preference.value);
    sqlite3_step(replace.get());
    if (const int result = sqlite3_reset(replace.get()); result != SQLITE_OK) return result;
  }
  return Run(database.get(), "DELETE FROM preferences WHERE value IS NULL; COMMIT");
}

}  // namespace Engine
