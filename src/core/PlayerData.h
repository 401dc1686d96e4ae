#pragma once

#include <memory>

#include "building/FloorData.h"
#include "core/save/BaseData.h"
#include "core/save/LifeCycleData.h"
#include "features/PhoneData.h"
#include "mainscreen/TaskData.h"
#include "rooms/CompanyData.h"
#include "story/GuideData.h"

namespace Nuvor::Game {

// All that is saved of the player: one table a feature, each under its own key on this device, and all
// together in the cloud. Numbers of tables that no feature has yet: 3 CityMapData, 5 SettingData,
// 8 ShopData, 9 DialogData, 10 ShopEmployeeData, 11 NPCEventData, 12 PropertyData, 14 ActivityData, 15
// PetData, 16 TreeHoldData, 18 MallData, 19 ComposeData, 20 DevMenuData.
struct PlayerData {
  std::shared_ptr<Game::BaseData> BaseData;
  std::shared_ptr<Game::FloorData> FloorData;
  std::shared_ptr<Game::CompanyData> CompanyData;
  std::shared_ptr<Game::PhoneData> PhoneData;
  std::shared_ptr<Game::TaskData> TaskData;
  std::shared_ptr<Game::GuideData> GuideData;
  std::shared_ptr<Game::LifeCycleData> LifeCycleData;
  std::string unknownMembers;  // of later versions

  // From this device; none when a table is damaged.
  static std::shared_ptr<PlayerData> Creat(uint32_t playerId);
  // From the cloud's record, which takes the place of what is on this device; none when it can't be read.
  // Tables that it lacks come from this device.
  static std::shared_ptr<PlayerData> Creat(uint32_t playerId, std::string_view remoteData);

  // Stores a save for test scripts: JSON, with the tables and members that matter. All others are a new
  // player's. Throws when it can't be read.
  static void Prepare(uint32_t playerId, std::string_view json);

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"BaseData", 1, &PlayerData::BaseData}, Field{"FloorData", 2, &PlayerData::FloorData},
        Field{"CompanyData", 4, &PlayerData::CompanyData}, Field{"PhoneData", 6, &PlayerData::PhoneData},
        Field{"TaskData", 7, &PlayerData::TaskData}, Field{"GuideData", 13, &PlayerData::GuideData},
        Field{"LifeCycleData", 17, &PlayerData::LifeCycleData});
  }

 private:
  template <class Visit>
  void ForEachTable(Visit&& visit);
};

}  // namespace Nuvor::Game
