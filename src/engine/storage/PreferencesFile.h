#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;

namespace Engine {

// What is kept under a key; nothing when the key was deleted.
using PreferenceValue = std::variant<std::monostate, int32_t, float, std::string>;

struct Preference {
  std::string key;
  PreferenceValue value;
};

// The SQLite file behind Preferences. Nobody else can use the file for as long as it is open, so that two
// running games never mix their saves.
class PreferencesFile {
 public:
  // Begins a new file where there is none. A damaged one is moved aside, and a new one takes its place.
  explicit PreferencesFile(std::string path);

  // False when the file can't be used now: the disk is full or locked, or another program holds it.
  bool IsOpen() const { return database != nullptr; }
  bool WasDamaged() const { return damaged; }
  // What the file held when it was opened. To be called once.
  std::vector<Preference> TakeContent() { return std::move(content); }

  // All of them or, when it answers false, none. From any thread, but only one at a time.
  bool Write(const std::vector<Preference>& preferences);

 private:
  struct Closer {
    void operator()(sqlite3* database) const;
  };

  int Open();
  int ReadContent();
  void MoveAside();
  int WriteInTransaction(const std::vector<Preference>& preferences);

  std::string path;
  std::unique_ptr<sqlite3, Closer> database;
  std::vector<Preference> content;
  bool damaged = false;
};

}  // namespace Engine
