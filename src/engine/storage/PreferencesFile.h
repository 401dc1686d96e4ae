#pragma once

#include <cstdint>
#include <memory>
#include <set>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

namespace Engine {

// Stands for a value that was damaged, or has vanished. Under the empty key: others may have vanished, too.
struct LostValue {
  bool operator==(const LostValue&) const = default;
};

// What is kept under a key; nothing when the key was deleted.
using PreferenceValue = std::variant<std::monostate, int32_t, float, std::string, LostValue>;

struct Preference {
  std::string key;
  PreferenceValue value;
};

// The SQLite file behind Preferences. Nobody else can use the file for as long as it is open, so that two
// running games never mix their saves. Each value carries a mark by which damage is noticed, and the file
// lists its keys.
class PreferencesFile {
 public:
  // Reads what is there and changes nothing.
  explicit PreferencesFile(std::string path);

  // False when there is a file that can't be used now: another program holds it, or it may not be read.
  bool IsUsable() const { return isUsable; }
  bool IsInUse() const { return isInUse; }
  bool IsNew() const { return isNew; }
  // What the file held when it was opened, with a LostValue for what is damaged. To be called once.
  std::vector<Preference> TakeContent() { return std::move(content); }

  // Whether the next Write must bring everything: there is no file yet, or a new one has to take its place.
  bool NeedsAll() const { return needsAll; }
  // All of them or, when it answers false, none. A damaged file is kept beside the new one. From any thread,
  // but only one at a time.
  bool Write(const std::vector<Preference>& preferences);

  // A whole file in one step.
  static bool Make(const std::string& path, const std::vector<Preference>& preferences);

 private:
  struct Closer {
    void operator()(sqlite3* database) const;
  };

  PreferencesFile() = default;
  int Open();

  void Read();
  void FindKeys();
  bool ReadList(sqlite3_stmt* list);
  PreferenceValue ReadValue(const std::string& key, bool isOld);

  int Renew(const std::vector<Preference>& preferences);
  bool KeepAside();
  static int MakeFile(const std::string& path, const std::vector<Preference>& preferences);
  int WriteInTransaction(const std::vector<Preference>& preferences);
  int WriteValues(const std::vector<Preference>& preferences, std::set<std::string>& after);
  int WriteList(const std::set<std::string>& after);

  std::string path;
  std::unique_ptr<sqlite3, Closer> database;
  std::vector<Preference> content;
  std::set<std::string> keys;
  int32_t writes = 0;
  bool isUsable = true, isInUse = false, isNew = false, isDamaged = false, needsAll = false,
       isFailing = false;
};

}  // namespace Engine
