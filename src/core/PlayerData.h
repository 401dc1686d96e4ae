#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <tuple>

namespace Nuvor::Game {

struct BaseData;
struct CompanyData;
struct FloorData;
struct GuideData;
struct LifeCycleData;
struct PhoneData;
struct TaskData;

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

  // The table of this class.
  template <class T>
  T& Get() const {
    return *std::get<const std::shared_ptr<T>&>(
        std::tie(BaseData, FloorData, CompanyData, PhoneData, TaskData, GuideData, LifeCycleData));
  }

  // From this device; none when a table is damaged.
  static std::shared_ptr<PlayerData> Creat(uint32_t playerId);
  // From the cloud's record, which takes the place of what is on this device; none when it can't be read.
  // Tables that it lacks come from this device.
  static std::shared_ptr<PlayerData> Creat(uint32_t playerId, std::string_view remoteData);
  // The cloud's record.
  std::string ToRemote() const;

  // Stores a save for test scripts: JSON, with the tables and members that matter. All others are a new
  // player's. Throws when it can't be read.
  static void Prepare(uint32_t playerId, std::string_view json);

  static constexpr auto Fields();

 private:
  template <class Visit>
  void ForEachTable(Visit&& visit);
};

}  // namespace Nuvor::Game
