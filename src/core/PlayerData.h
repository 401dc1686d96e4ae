#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

namespace Nuvor::Game {

struct ActivityData;
struct BaseData;
struct CityMapData;
struct CompanyData;
struct ComposeData;
struct DevMenuData;
struct DialogData;
struct FloorData;
struct GuideData;
struct LifeCycleData;
struct MallData;
struct NPCEventData;
struct PetData;
struct PhoneData;
struct PropertyData;
struct SettingData;
struct ShopData;
struct ShopEmployeeData;
struct TaskData;
struct TreeHoldData;

// All that is saved of the player: one table a feature, each under its own key on this device, and all
// together in the cloud.
struct PlayerData {
  std::shared_ptr<Game::BaseData> BaseData;
  std::shared_ptr<Game::FloorData> FloorData;
  std::shared_ptr<Game::CityMapData> CityMapData;
  std::shared_ptr<Game::CompanyData> CompanyData;
  std::shared_ptr<Game::SettingData> SettingData;
  std::shared_ptr<Game::PhoneData> PhoneData;
  std::shared_ptr<Game::TaskData> TaskData;
  std::shared_ptr<Game::ShopData> ShopData;
  std::shared_ptr<Game::DialogData> DialogData;
  std::shared_ptr<Game::ShopEmployeeData> ShopEmployeeData;
  std::shared_ptr<Game::NPCEventData> NPCEventData;
  std::shared_ptr<Game::PropertyData> PropertyData;
  std::shared_ptr<Game::GuideData> GuideData;
  std::shared_ptr<Game::ActivityData> ActivityData;
  std::shared_ptr<Game::PetData> PetData;
  std::shared_ptr<Game::TreeHoldData> TreeHoldData;
  std::shared_ptr<Game::LifeCycleData> LifeCycleData;
  std::shared_ptr<Game::MallData> MallData;
  std::shared_ptr<Game::ComposeData> ComposeData;
  std::shared_ptr<Game::DevMenuData> DevMenuData;
  std::string unknownMembers;  // of later versions

  // The table of this class.
  template <class T>
  T& Get() const {
    return *std::get<const std::shared_ptr<T>&>(
        std::tie(BaseData, FloorData, CityMapData, CompanyData, SettingData, PhoneData, TaskData, ShopData,
                 DialogData, ShopEmployeeData, NPCEventData, PropertyData, GuideData, ActivityData, PetData,
                 TreeHoldData, LifeCycleData, MallData, ComposeData, DevMenuData));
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
  // What they read of it: the value at a path like PetData/DicPetInfo/2001/Hunger, as JSON.
  std::string Look(std::string_view path) const;

  // --- Parts of saves: tables are null where the save has none that can be read

  // `textOf` gives what is stored under a table's key.
  static PlayerData Read(uint32_t playerId, const std::function<std::string(const std::string& key)>& textOf);
  // The cloud's record; none when it can't be read.
  static std::shared_ptr<PlayerData> Read(std::string_view remoteData);
  std::vector<std::string> MissingKeys(uint32_t playerId) const;
  void TakeMissing(const PlayerData& other);
  // Stores all tables that are there on this device.
  void Save(uint32_t playerId) const;

  // Puts right what a wrong clock has done to saved times.
  void LimitTimes() const;

  static constexpr auto Fields();

 private:
  template <class Visit>
  void ForEachTable(Visit&& visit);
};

}  // namespace Nuvor::Game
