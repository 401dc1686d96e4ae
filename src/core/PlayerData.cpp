#include "core/PlayerData.h"

#include "building/FloorData.h"
#include "core/RemoteDataMgr.h"
#include "core/save/BaseData.h"
#include "core/save/DBLiteMgr.h"
#include "core/save/LifeCycleData.h"
#include "core/save/TimeLimit.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Guard.h"
#include "extras/SettingData.h"
#include "foundation/log/ULogger.h"
#include "lessons/GuideData.h"
#include "mainscreen/tasks/ActivityData.h"
#include "mainscreen/tasks/TaskData.h"
#include "mall/MallData.h"
#include "mall/kitchen/DevMenuData.h"
#include "merge/ComposeData.h"
#include "pets/PetData.h"
#include "phone/PhoneData.h"
#include "rooms/CompanyData.h"
#include "shop/ShopData.h"
#include "shop/ShopEmployeeData.h"
#include "story/DialogData.h"
#include "story/NPCEventData.h"
#include "story/TreeHoldData.h"
#include "town/CityMapData.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {

constexpr auto PlayerData::Fields() {
  using Engine::Field;
  return Engine::FieldList(
      Field{"BaseData", 1, &PlayerData::BaseData}, Field{"FloorData", 2, &PlayerData::FloorData},
      Field{"CityMapData", 3, &PlayerData::CityMapData}, Field{"CompanyData", 4, &PlayerData::CompanyData},
      Field{"SettingData", 5, &PlayerData::SettingData}, Field{"PhoneData", 6, &PlayerData::PhoneData},
      Field{"TaskData", 7, &PlayerData::TaskData}, Field{"ShopData", 8, &PlayerData::ShopData},
      Field{"DialogData", 9, &PlayerData::DialogData},
      Field{"ShopEmployeeData", 10, &PlayerData::ShopEmployeeData},
      Field{"NPCEventData", 11, &PlayerData::NPCEventData},
      Field{"PropertyData", 12, &PlayerData::PropertyData}, Field{"GuideData", 13, &PlayerData::GuideData},
      Field{"ActivityData", 14, &PlayerData::ActivityData}, Field{"PetData", 15, &PlayerData::PetData},
      Field{"TreeHoldData", 16, &PlayerData::TreeHoldData},
      Field{"LifeCycleData", 17, &PlayerData::LifeCycleData}, Field{"MallData", 18, &PlayerData::MallData},
      Field{"ComposeData", 19, &PlayerData::ComposeData}, Field{"DevMenuData", 20, &PlayerData::DevMenuData});
}

template <class Visit>
void PlayerData::ForEachTable(Visit&& visit) {
  Engine::ForEachField<PlayerData>([&](const auto& field) { visit(this->*field.member); });
}

std::shared_ptr<PlayerData> PlayerData::Creat(uint32_t playerId) {
  auto data = std::make_shared<PlayerData>();
  DBLiteMgr::Findings findings;
  data->ForEachTable([&](auto& table) {
    using Table = typename std::decay_t<decltype(table)>::element_type;
    table = DBLiteMgr::GetData<Table>(playerId, findings);
  });
  return findings.damaged == 0 ? data : nullptr;
}

std::shared_ptr<PlayerData> PlayerData::Creat(uint32_t playerId, std::string_view remoteData) {
  const std::shared_ptr<PlayerData> data = Read(remoteData);
  if (!data) return nullptr;
  DBLiteMgr::Findings findings;
  data->ForEachTable([&](auto& table) {
    using Table = typename std::decay_t<decltype(table)>::element_type;
    if (!table) table = DBLiteMgr::GetData<Table>(playerId, findings);
  });
  if (findings.damaged > 0) return nullptr;
  // Only now is it sure that this device's tables may be replaced. Its own ones have their keys already.
  data->ForEachTable([&](auto& table) {
    if (table->TableKey().empty()) table->LoadAndSaveData(playerId);
  });
  return data;
}

std::shared_ptr<PlayerData> PlayerData::Read(std::string_view remoteData) {
  const std::string text = RemoteDataMgr::TryReadRemoteData(remoteData);
  if (text.empty()) return nullptr;
  try {
    return std::make_shared<PlayerData>(Framework::JsonExtensions::ToObjectProtoBuf<PlayerData>(text));
  } catch (const std::exception&) {
    FirmWare::ULogger::Error(0, "读取存档出错");
    return nullptr;
  }
}

PlayerData PlayerData::Read(uint32_t playerId,
                            const std::function<std::string(const std::string& key)>& textOf) {
  PlayerData data;
  data.ForEachTable([&](auto& table) {
    using Table = typename std::decay_t<decltype(table)>::element_type;
    const std::string key = DBLiteMgr::KeyOf<Table>(playerId), text = textOf(key);
    const auto read = [&] {
      table = std::make_shared<Table>(
          Framework::JsonExtensions::ToObjectProtoBufWithEncry<Table>(text, DBLiteMgr::accountId).record);
    };
    if (!text.empty()) Engine::Guarded(read, [&] { return "the save " + key; });
  });
  return data;
}

std::vector<std::string> PlayerData::MissingKeys(uint32_t playerId) const {
  std::vector<std::string> keys;
  Engine::ForEachField<PlayerData>([&](const auto& field) {
    using Table = typename std::decay_t<decltype(this->*field.member)>::element_type;
    if (!(this->*field.member)) keys.push_back(DBLiteMgr::KeyOf<Table>(playerId));
  });
  return keys;
}

void PlayerData::TakeMissing(const PlayerData& other) {
  Engine::ForEachField<PlayerData>([&](const auto& field) {
    if (!(this->*field.member)) this->*field.member = other.*field.member;
  });
}

void PlayerData::Save(uint32_t playerId) const {
  Engine::ForEachField<PlayerData>([&](const auto& field) {
    if (this->*field.member) (this->*field.member)->LoadAndSaveData(playerId);
  });
}

void PlayerData::LimitTimes() const {
  Engine::ForEachField<PlayerData>([&](const auto& field) {
    TimeLimit limit;
    (this->*field.member)->LimitTimes(limit);
    if (limit.HasChanged()) (this->*field.member)->SaveData();
  });
}

std::string PlayerData::ToRemote() const {
  return RemoteDataMgr::SaveToRemote_version101(Engine::WriteProtocolBuffers(*this));
}

void PlayerData::Prepare(uint32_t playerId, std::string_view json) {
  Engine::ReadJson<PlayerData>(json).Save(playerId);
}

std::string PlayerData::Look(std::string_view path) const {
  Engine::Json value = Engine::Json::Parse(Engine::WriteJson(*this));
  while (!path.empty()) {
    const std::string_view part = Engine::TakePart(path, '/');
    const bool isList = value.As<Engine::Json::List>();
    value = Engine::Json(isList ? value[static_cast<size_t>(Engine::Json(part).Integer())] : value[part]);
  }
  return value.Write();
}

}  // namespace Nuvor::Game
