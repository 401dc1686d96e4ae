/*
 * Loads, completes, stores and inspects the player's save by walking one list of tables, so that
 * most methods here need not name a feature. A save comes either from this device, table by table,
 * or from the cloud's record, whose gaps are filled from the device before its tables are stored
 * here. A table missing from the list would be left out of loading, saving and Members().
 */
#include "core/PlayerData.h"

#include <algorithm>

#include "core/RemoteDataMgr.h"
#include "core/save/BaseData.h"
#include "core/save/LifeCycleData.h"
#include "core/save/SavedTable.h"
#include "core/save/TimeLimit.h"
#include "engine/base/Guard.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Game {

// Each under its number in the binary form of saves: never change one.
static const std::vector<SavedTable>& Tables() {
  static const std::vector<SavedTable> tables = {
      SavedTable::Of<BaseData>(1),       SavedTable::Of<FloorData>(2),
      SavedTable::Of<CityMapData>(3),    SavedTable::Of<CompanyData>(4),
      SavedTable::Of<SettingData>(5),    SavedTable::Of<PhoneData>(6),
      SavedTable::Of<TaskData>(7),       SavedTable::Of<ShopData>(8),
      SavedTable::Of<DialogData>(9),     SavedTable::Of<ShopEmployeeData>(10),
      SavedTable::Of<NPCEventData>(11),  SavedTable::Of<PropertyData>(12),
      SavedTable::Of<GuideData>(13),     SavedTable::Of<ActivityData>(14),
      SavedTable::Of<PetData>(15),       SavedTable::Of<TreeHoldData>(16),
      SavedTable::Of<LifeCycleData>(17), SavedTable::Of<MallData>(18),
      SavedTable::Of<ComposeData>(19),   SavedTable::Of<DevMenuData>(20)};
  return tables;
}

static std::string KeyOf(const SavedTable& table, uint32_t playerId) {
  return DBLiteMgr::KeyOf(table.member.name, playerId);
}

std::span<const Engine::Member> PlayerData::Members() {
  // Built at the first call and kept for good, as the returned span only points into it.
  static const std::vector<Engine::Member> members = [] {
    std::vector<Engine::Member> all;
    for (const SavedTable& table : Tables()) all.push_back(table.member);
    return all;
  }();
  return members;
}

std::shared_ptr<PlayerData> PlayerData::Creat(uint32_t playerId) {
  auto data = std::make_shared<PlayerData>();
  DBLiteMgr::Findings findings;
  for (const SavedTable& table : Tables()) table.load(*data, playerId, findings);
  // One damaged table rejects the whole save, so no player starts with a part of it.
  return findings.damaged == 0 ? data : nullptr;
}

std::shared_ptr<PlayerData> PlayerData::Creat(uint32_t playerId, std::string_view remoteData) {
  const std::shared_ptr<PlayerData> data = Read(remoteData);
  if (!data) return nullptr;
  DBLiteMgr::Findings findings;
  for (const SavedTable& table : Tables()) {
    // Only the gaps are read from the device; a table in the record wins over the device's own.
    if (!table.find(*data)) table.load(*data, playerId, findings);
  }
  // Nothing of the record has been stored up to here, so giving up leaves the device's tables as
  // they were.
  if (findings.damaged > 0) return nullptr;
  // Only now is it sure that this device's tables may be replaced. Its own ones have their keys already.
  for (const SavedTable& table : Tables()) {
    // An empty key marks a table that came from the record. If the record lacks only DevMenuData,
    // that one was loaded above and is passed over, while the other 19 are stored.
    if (table.find(*data)->TableKey().empty()) table.find(*data)->LoadAndSaveData(playerId);
  }
  return data;
}

std::shared_ptr<PlayerData> PlayerData::Read(std::string_view remoteData) {
  const std::string text = RemoteDataMgr::TryReadRemoteData(remoteData);
  if (text.empty()) return nullptr;
  try {
    // A parser's exception ends here as null, which lets ReadData fall back to the save on the
    // device.
    return std::make_shared<PlayerData>(Framework::JsonExtensions::ToObjectProtoBuf<PlayerData>(text));
  } catch (const std::exception&) {
    FirmWare::ULogger::Error(0, "读取存档出错");
    return nullptr;
  }
}

PlayerData PlayerData::Read(uint32_t playerId,
                            const std::function<std::string(const std::string& key)>& textOf) {
  PlayerData data;
  for (const SavedTable& table : Tables()) {
    const std::string key = KeyOf(table, playerId), text = textOf(key);
    // Each table has its own guard, so one that can't be read doesn't keep the following ones from
    // being tried. Without text the table stays null.
    if (!text.empty()) Engine::Guarded([&] { table.read(data, text); }, [&] { return "the save " + key; });
  }
  return data;
}

std::vector<std::string> PlayerData::MissingKeys(uint32_t playerId) const {
  std::vector<std::string> keys;
  for (const SavedTable& table : Tables()) {
    if (!table.find(*this)) keys.push_back(KeyOf(table, playerId));
  }
  return keys;
}

void PlayerData::TakeMissing(const PlayerData& other) {
  for (const SavedTable& table : Tables()) {
    // Tables that are already here win; `other` only fills gaps, such as those that MissingKeys
    // lists.
    if (!table.find(*this)) table.take(*this, other);
  }
}

void PlayerData::Save(uint32_t playerId) const {
  for (const SavedTable& table : Tables()) {
    // Null tables are skipped, so what is stored under their keys stays.
    if (DataTableBase* const saved = table.find(*this)) saved->LoadAndSaveData(playerId);
  }
}

void PlayerData::LimitTimes() const {
  for (const SavedTable& table : Tables()) {
    // A fresh one for each table, so only tables whose times were changed are written. Unlike
    // Save, this needs all tables to be there, as they are after Creat.
    TimeLimit limit;
    table.find(*this)->LimitTimes(limit);
    if (limit.HasChanged()) table.find(*this)->SaveData();
  }
}

std::string PlayerData::ToRemote() const {
  return RemoteDataMgr::SaveToRemote_version101(Engine::WriteProtocolBuffers(*this));
}

void PlayerData::Prepare(uint32_t playerId, std::string_view json) {
  // The whole text is read before Save begins, so JSON that throws stores nothing.
  Engine::ReadJson<PlayerData>(json).Save(playerId);
}

std::string PlayerData::Look(std::string_view path) const {
  Engine::Json value = Engine::Json::Parse(Engine::WriteJson(*this));
  // Each round cuts one part off the path and steps into it: PetData/DicPetInfo/2001/Hunger takes
  // four. An empty path gives the whole save.
  while (!path.empty()) {
    const std::string_view part = Engine::TakePart(path, '/');
    const bool isList = value.As<Engine::Json::List>();
    // In a list the part is an index from 0, so "2" is the third element; elsewhere it is a key,
    // even when it looks like a number.
    value = Engine::Json(isList ? value[static_cast<size_t>(Engine::Json(part).Integer())] : value[part]);
  }
  return value.Write();
}

}  // namespace Nuvor::Game
