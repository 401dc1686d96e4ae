#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>

#include "core/save/DataTableBase.h"
#include "engine/base/Log.h"
#include "engine/storage/Preferences.h"
#include "foundation/native/NativeImpl.h"

namespace Nuvor::Game {

// Save tables in the preferences. A save whose text can't be read is never replaced: it stays where it is,
// with a copy beside it.
class DBLiteMgr {
 public:
  // Flushes from now on whenever the program pauses or ends.
  static void Start();

  // What reading the tables of a player came upon.
  struct Findings {
    int32_t nonEncry = 0;  // without a header
    int32_t nonCheck = 0;  // changed by somebody, or of another account
    int32_t damaged = 0;   // unreadable
  };
  // In the preferences.
  static std::string KeyOf(std::string_view name, uint32_t playerId) {
    return std::string(name) + std::to_string(playerId);
  }
  template <class T>
  static std::string KeyOf(uint32_t playerId) {
    return KeyOf(T::name, playerId);
  }

  // A table with its defaults when nothing is stored; none when it is damaged.
  template <class T>
  static std::shared_ptr<T> GetData(uint32_t playerId, Findings& findings) {
    return Read<T>(playerId, findings, [&](const std::string& text) {
      auto read = Framework::JsonExtensions::ToObjectProtoBufWithEncry<T>(text, NativeImpl::accountId);
      findings.nonEncry += !read.encryed;
      findings.nonCheck += !read.check;
      return std::move(read.record);
    });
  }
  // For tables stored by SaveDataNormal.
  template <class T>
  static std::shared_ptr<T> GetPlainData(uint32_t playerId) {
    Findings findings;
    return Read<T>(playerId, findings, [](const std::string& text) {
      return Framework::JsonExtensions::ToObjectProtoBuf<T>(text);
    });
  }

  static void InitAndSetData(uint32_t playerId, DataTableBase& table);
  static void SetData(DataTableBase& table);
  static void SetDataNoraml(DataTableBase& table);
  static void Save();

  // What is saved while one lives gets to the disk in one piece, when the last one ends: goods together with
  // what they cost.
  class Together {
   public:
    Together() { ++depth; }
    ~Together() {
      if (--depth == 0 && std::exchange(isDue, false)) Save();
    }
    Together(const Together&) = delete;
  };

  // Deletes everything, for good: from now on nothing is written any more.
  static void ClearAll();

  // For somebody who may still make something of it.
  static void KeepDamaged(const std::string& key, const std::string& text);

 private:
  template <class T, class Decode>
  static std::shared_ptr<T> Read(uint32_t playerId, Findings& findings, Decode&& decode) {
    const std::string key = KeyOf<T>(playerId);
    const std::string text = Engine::Preferences::Get(key, std::string_view());
    std::shared_ptr<T> table;
    if (text.empty()) {
      if (Engine::Preferences::WasDamaged(key)) {
        ++findings.damaged;
        return nullptr;
      }
      table = std::make_shared<T>();
      table->Creat();
    } else {
      try {
        table = std::make_shared<T>(decode(text));
      } catch (const std::exception& failure) {
        ++findings.damaged;
        Engine::Log::Error("the save {0} can't be read: {1}", key, failure.what());
        KeepDamaged(key, text);
        return nullptr;
      }
    }
    table->Init(std::string(T::name), key);
    return table;
  }
  static bool MayWrite(const DataTableBase& table);

  static bool isDelete;
  static inline int depth = 0;       // of Together
  static inline bool isDue = false;  // Save was asked for meanwhile
};

}  // namespace Nuvor::Game
