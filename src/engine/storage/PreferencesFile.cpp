/*
 * Stores preferences in a SQLite file that one connection keeps locked, and finds damage in it by
 * hashes stored as marks. The constructor opens and reads an existing file, turning what doesn't
 * fit its mark into a LostValue. Later, Write either changes single rows or, when needsAll is set,
 * builds a whole file under another name and renames it into place. Both ways end in
 * WriteInTransaction, which stores values, marks and the list of keys together. The set of keys is
 * what the next list is made from, so it moves on only after a success.
 */
#include "engine/storage/PreferencesFile.h"

#include <sqlite3.h>

#include <bit>
#include <filesystem>
#include <utility>

#include "engine/base/AttributeValue.h"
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

// sqlite3_step answers SQLITE_DONE or an error; sqlite3_reset repeats that error and gives
// SQLITE_OK after a good step. It also makes the statement ready for the next round in
// WriteValues.
int RunOnce(sqlite3_stmt* statement) {
  sqlite3_step(statement);
  return sqlite3_reset(statement);
}

// SQLITE_STATIC makes no copy, so the text must stay alive and unchanged until the statement has
// run. Never pass a temporary.
void BindText(sqlite3_stmt* statement, int place, const std::string& text) {
  sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

// A LostValue goes in as NULL and comes back from Value as a LostValue. Its mark fits then, so a
// loss that is already known outlasts a restart without counting as new damage.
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
  // The text has to be fetched before its length, because sqlite3_column_bytes counts the form
  // that this call produces. The explicit length also keeps zero bytes within the text.
  const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
  return {text ? text : "", static_cast<size_t>(sqlite3_column_bytes(row, column))};
}

// The column has no declared type in the tables made here, so SQLite gives back the type that was
// bound: 5, 5.0 and "5" stay apart. A float survives the way through double exactly, so its mark
// still fits.
PreferenceValue Value(sqlite3_stmt* row, int column) {
  switch (sqlite3_column_type(row, column)) {
    case SQLITE_NULL:
      return LostValue();
    case SQLITE_INTEGER:
      return sqlite3_column_int(row, column);
    case SQLITE_FLOAT:
      return static_cast<float>(sqlite3_column_double(row, column));
    default:
      return Text(row, column);
  }
}

// FNV-1a
uint64_t Hash(std::string_view bytes, uint64_t start = 0xcbf29ce484222325) {
  for (const char byte : bytes) start = (start ^ static_cast<uint8_t>(byte)) * 0x100000001b3;
  return start;
}

// Differs as soon as anything in key or value does.
int64_t MarkOf(const std::string& key, const PreferenceValue& value) {
  // The type's index goes into the mark: 0 and 0.0f have the same bits, but start from the key's
  // hash plus 1 and plus 2. The order of types in PreferenceValue is thus part of the file format,
  // and changing it makes stored marks fail.
  const uint64_t start = Hash(key) + value.index();
  if (const auto* text = std::get_if<std::string>(&value)) return static_cast<int64_t>(Hash(*text, start));
  uint32_t number = 0;
  if (const auto* real = std::get_if<float>(&value)) number = std::bit_cast<uint32_t>(*real);
  if (const auto* integer = std::get_if<int32_t>(&value)) number = static_cast<uint32_t>(*integer);
  return static_cast<int64_t>(Hash({reinterpret_cast<const char*>(&number), sizeof number}, start));
}

// Whether the file itself is at fault, and not the disk or another program.
bool MeansDamage(int result) {
  // SQLITE_ERROR belongs here because a query gets it when a table or column is missing.
  return result == SQLITE_NOTADB || result == SQLITE_CORRUPT || result == SQLITE_ERROR;
}

}  // namespace

// sqlite3_close refuses while a statement is left, so each Statement must be gone before its
// connection. Keep them local to the functions that use them.
void PreferencesFile::Closer::operator()(sqlite3* database) const { sqlite3_close(database); }

PreferencesFile::PreferencesFile(std::string path) : path(std::move(path)) {
  std::error_code error;
  // A failed look-up doesn't count as a missing file.
  isNew = !std::filesystem::exists(this->path, error) && !error;
  needsAll = isNew;
  if (isNew) return;
  // SQLite takes an empty file for a valid database without tables, so a file cut down to nothing
  // has to be caught before it is opened.
  const int result = Files::Size(this->path) == 0 ? SQLITE_NOTADB : Open();
  if (result == SQLITE_OK) {
    Read();
  } else if (MeansDamage(result) || result == SQLITE_READONLY) {
    // A file that says itself that it can't be written is damaged, too. Others are only
    // somebody else's.
    isDamaged = true;
    content = {{"", LostValue()}};
  } else {
    isUsable = false;
    isInUse = result == SQLITE_BUSY;
    const char* const why = isInUse ? "another run of the program uses them" : sqlite3_errstr(result);
    Log::Error("preferences can't be used: {0}: {1}", this->path, why);
  }
  if (!isDamaged) return;
  needsAll = true;
  Log::Error("preferences are damaged: {0}", this->path);
}

int PreferencesFile::Open() {
  sqlite3* opened = nullptr;
  const int result = sqlite3_open(path.c_str(), &opened);
  // sqlite3_open usually hands out a connection even when it fails, and that one must be closed,
  // too. So it gets its owner before the result is checked.
  database.reset(opened);
  if (result != SQLITE_OK) return result;
  sqlite3_busy_timeout(opened, 1000);  // a game that is just ending
  // The locking mode alone takes no lock; it only keeps those that are taken. The empty exclusive
  // transaction takes it at once, so a second program fails here and not at its first write.
  return Run(opened, "PRAGMA locking_mode=EXCLUSIVE; PRAGMA cell_size_check=ON; BEGIN EXCLUSIVE; COMMIT");
}

// --- Reading

void PreferencesFile::Read() {
  const Statement check = Prepare(database.get(), "PRAGMA quick_check(1)");
  isDamaged = !check || sqlite3_step(check.get()) != SQLITE_ROW || Text(check.get(), 0) != "ok";
  // Files of the first versions have neither marks nor a list.
  const Statement list = Prepare(database.get(), "SELECT writes, keys, mark FROM contents");
  // Old means that both the list and the marks are missing. A file with marks but no list has lost
  // the list and counts as damaged.
  const bool isOld = !list && !Prepare(database.get(), "SELECT mark FROM preferences");
  needsAll = isOld;
  FindKeys();
  // FindKeys must come first, since it may set isDamaged, on which the answer for an old file
  // depends. ReadList adds its keys to those found in the table: with rows a and c and a list of
  // a, b and c, the loop below finds no row for b and reports it as lost.
  const bool isListed = list ? ReadList(list.get()) : isOld && !isDamaged;
  for (const std::string& key : keys) content.push_back({key, ReadValue(key, isOld)});
  if (isListed) return;
  isDamaged = true;
  content.push_back({"", LostValue()});
}

// From both ends, to get at what lies beyond a damaged part.
void PreferencesFile::FindKeys() {
  // The second query runs only when the first breaks off. If c can't be read among a to e, the
  // first yields a and b, the second e and d, and the set drops what both have found.
  for (const char* const query :
       {"SELECT key FROM preferences ORDER BY key", "SELECT key FROM preferences ORDER BY key DESC"}) {
    const Statement rows = Prepare(database.get(), query);
    int result = SQLITE_ERROR;
    while (rows && (result = sqlite3_step(rows.get())) == SQLITE_ROW) keys.insert(Text(rows.get(), 0));
    if (result == SQLITE_DONE) return;
    isDamaged = true;
  }
}

bool PreferencesFile::ReadList(sqlite3_stmt* list) {
  if (sqlite3_step(list) != SQLITE_ROW) return false;
  writes = sqlite3_column_int(list, 0);
  const std::string text = Text(list, 1);
  if (sqlite3_column_int64(list, 2) != MarkOf("", text)) return false;
  for (std::string_view rest = text; !rest.empty();) keys.emplace(TakePart(rest, '\n'));
  return true;
}

PreferenceValue PreferencesFile::ReadValue(const std::string& key, bool isOld) {
  const Statement row = Prepare(database.get(), isOld ? "SELECT value FROM preferences WHERE key = ?"
                                                      : "SELECT value, mark FROM preferences WHERE key = ?");
  if (row) BindText(row.get(), 1, key);
  if (row && sqlite3_step(row.get()) == SQLITE_ROW) {
    PreferenceValue value = Value(row.get(), 0);
    // For an old file the query has no second column, so isOld must be asked before the mark is
    // read.
    if (isOld || sqlite3_column_int64(row.get(), 1) == MarkOf(key, value)) return value;
  }
  isDamaged = true;
  return LostValue();
}

// --- Writing

bool PreferencesFile::Write(const std::vector<Preference>& preferences) {
  const int result = needsAll ? Renew(preferences) : WriteInTransaction(preferences);
  if (result == SQLITE_OK) {
    isFailing = false;
    return true;
  }
  // Logs only the first of several failures in a row; a success makes the next one count as first
  // again.
  if (!std::exchange(isFailing, true)) {
    Log::Error("preferences can't be saved: {0}: {1}", path, sqlite3_errstr(result));
  }
  isDamaged = isDamaged || MeansDamage(result);
  // More room is all that a full disk needs. With everything else it takes a new file.
  needsAll = needsAll || (result != SQLITE_FULL && result != SQLITE_IOERR);
  return false;
}

// Also takes the place of a file that belongs to somebody else, where the folder allows it.
int PreferencesFile::Renew(const std::vector<Preference>& preferences) {
  if (isDamaged && !KeepAside()) return SQLITE_CANTOPEN;
  // The old connection has to end before another file takes its path. If MakeFile fails, there is
  // none left, but needsAll is still true, so the next Write comes back here and doesn't reach for
  // the missing one.
  database = nullptr;
  if (const int result = MakeFile(path, preferences); result != SQLITE_OK) return result;
  // MakeFile writes through an object of its own, so this one has to gather the keys again,
  // leaving out deleted ones.
  keys.clear();
  for (const Preference& preference : preferences) {
    if (preference.value.index() != 0) keys.insert(preference.key);
  }
  const int result = Open();
  needsAll = result != SQLITE_OK;
  return result;
}

bool PreferencesFile::KeepAside() {
  // SQLite looks for a rollback journal under this name. One left by the old file could be rolled
  // back into the new one.
  const std::string journal = path + "-journal";
  if (!Files::KeepDamaged(path)) return false;
  isDamaged = false;
  // What a broken-off change left behind belongs to the damaged file.
  return !Files::Exists(journal) || (Files::KeepDamaged(journal) && Files::Delete(journal));
}

bool PreferencesFile::Make(const std::string& path, const std::vector<Preference>& preferences) {
  return MakeFile(path, preferences) == SQLITE_OK;
}

// Builds the file beside its final place, so a failure on the way leaves whatever lies at the path
// untouched. The leftover of an earlier attempt is removed first, as its tables would make CREATE
// TABLE fail.
int PreferencesFile::MakeFile(const std::string& path, const std::vector<Preference>& preferences) {
  std::error_code error;
  std::filesystem::create_directories(std::filesystem::path(path).parent_path(), error);
  PreferencesFile file;
  file.path = path + ".new";
  std::filesystem::remove(file.path, error);
  int result = file.Open();
  if (result == SQLITE_OK) {
    // Only the last change brings all to the disk: until then nobody knows the file.
    result = Run(file.database.get(),
                 "PRAGMA journal_mode=MEMORY; PRAGMA synchronous=OFF;"
                 "CREATE TABLE preferences(key TEXT PRIMARY KEY, value, mark) WITHOUT ROWID;"
                 "CREATE TABLE contents(id INTEGER PRIMARY KEY, writes, keys, mark);"
                 "PRAGMA synchronous=FULL");
  }
  if (result == SQLITE_OK) result = file.WriteInTransaction(preferences);
  file.database = nullptr;
  std::filesystem::remove(file.path + "-journal", error);  // later versions of SQLite leave an empty one
  // The connection is closed by now, so the file is complete when the rename puts it in the place
  // of the old one.
  if (result == SQLITE_OK) std::filesystem::rename(file.path, path, error);
  if (result == SQLITE_OK && !error) return SQLITE_OK;
  std::filesystem::remove(file.path, error);
  return result == SQLITE_OK ? SQLITE_CANTOPEN : result;
}

int PreferencesFile::WriteInTransaction(const std::vector<Preference>& preferences) {
  // Works on a copy, so that after a failure the keys still match what the file holds.
  std::set<std::string> after = keys;
  int result = Run(database.get(), "BEGIN");
  if (result == SQLITE_OK) result = WriteValues(preferences, after);
  if (result == SQLITE_OK) result = WriteList(after);
  if (result == SQLITE_OK) result = Run(database.get(), "COMMIT");
  if (result == SQLITE_OK) {
    keys = std::move(after);
    ++writes;
  } else if (!sqlite3_get_autocommit(database.get())) {
    // Some errors, such as a full disk, can make SQLite roll back by itself. Autocommit is back on
    // then, and a second ROLLBACK would only fail.
    Run(database.get(), "ROLLBACK");
  }
  return result;
}

int PreferencesFile::WriteValues(const std::vector<Preference>& preferences, std::set<std::string>& after) {
  const Statement replace = Prepare(database.get(), "REPLACE INTO preferences VALUES(?, ?, ?)"),
                  erase = Prepare(database.get(), "DELETE FROM preferences WHERE key = ?");
  if (!replace || !erase) return sqlite3_errcode(database.get());
  for (const auto& [key, value] : preferences) {
    // Index 0 is the empty alternative and means deletion. Erasing a key that has no row is no
    // error.
    const bool isDeleted = value.index() == 0;
    sqlite3_stmt* const statement = isDeleted ? erase.get() : replace.get();
    BindText(statement, 1, key);
    if (isDeleted) {
      after.erase(key);
    } else {
      after.insert(key);
      BindValue(statement, 2, value);
      sqlite3_bind_int64(statement, 3, MarkOf(key, value));
    }
    if (const int result = RunOnce(statement); result != SQLITE_OK) return result;
  }
  return SQLITE_OK;
}

// It differs each time, so that even saving nothing shows whether the disk takes it.
int PreferencesFile::WriteList(const std::set<std::string>& after) {
  const Statement list = Prepare(database.get(), "REPLACE INTO contents VALUES(1, ?, ?, ?)");
  if (!list) return sqlite3_errcode(database.get());
  std::string text;
  // The set is sorted, so the keys b and a give "a\nb\n". ReadList splits the text at the same
  // character.
  for (const std::string& key : after) text += key + '\n';
  sqlite3_bind_int(list.get(), 1, writes + 1);
  BindText(list.get(), 2, text);
  sqlite3_bind_int64(list.get(), 3, MarkOf("", text));
  return RunOnce(list.get());
}

}  // namespace Engine
