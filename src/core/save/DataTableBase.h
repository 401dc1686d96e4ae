#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "foundation/serialization/JsonExtensions.h"

namespace Nuvor::Game {

class TimeLimit;

// Base of every save table: what one feature keeps of the player. Each of its setters calls SaveData, which
// costs nothing until the preferences are flushed; then all tables are written as they are at that moment,
// together.
class DataTableBase : public std::enable_shared_from_this<DataTableBase> {
 public:
  virtual ~DataTableBase() = default;

  // Fills in what a new player begins with.
  virtual void Creat() {}
  // Hands each time that it saves to the limit. Once a second.
  virtual void LimitTimes(TimeLimit& /*limit*/) {}

  const std::string& TableName() const { return tableName; }
  const std::string& TableKey() const { return tableKey; }  // in the preferences
  void Init(std::string name, std::string key);

  // Gives the table to the player and writes it.
  void LoadAndSaveData(uint32_t playerId);
  void SaveData(bool flush = false);
  // Without the header that tells whether a save is whole, and whose it is.
  void SaveDataNormal();

  virtual std::string_view ShortName() const = 0;
  virtual std::string ToText(std::string_view accountId) const = 0;
  virtual std::string ToPlainText() const = 0;

  std::string unknownMembers;  // written by a later version of the game, and kept for it

 protected:
  // Changes a member of the table and saves it.
  template <class Member, class Value>
  void Write(Member& member, Value value) {
    member = std::move(value);
    SaveData();
  }

 private:
  std::string tableName, tableKey;
};

// What save tables derive from: `struct PetData : SaveTable<PetData>`. They name themselves in `static
// constexpr std::string_view name = "PetData"`, which is part of their key: never change it.
template <class T>
class SaveTable : public DataTableBase {
 public:
  std::string_view ShortName() const override { return T::name; }
  std::string ToText(std::string_view accountId) const override {
    return Framework::JsonExtensions::ToProtobufStringWithEncry(static_cast<const T&>(*this), accountId);
  }
  std::string ToPlainText() const override {
    return Framework::JsonExtensions::ToProtobufString(static_cast<const T&>(*this));
  }
};

}  // namespace Nuvor::Game
