#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine {
struct Member;
}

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
    return *Member<T>();
  }
  template <class T>
  std::shared_ptr<T>& Member() {
    return this->*place<T>;
  }
  template <class T>
  const std::shared_ptr<T>& Member() const {
    return this->*place<T>;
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

  // Known only when the program runs: the features name them.
  static std::span<const Engine::Member> Members();

 private:
  // The first of this type. Not a std::tuple, which everybody who knows the player would compile.
  template <class Table, class First, class... Others>
  static constexpr auto Pick(First PlayerData::*first, Others... others) {
    if constexpr (std::is_same_v<First, Table>) {
      return first;
    } else {
      return Pick<Table>(others...);
    }
  }
  template <class T>
  static constexpr auto place = Pick<std::shared_ptr<T>>(
      &PlayerData::BaseData, &PlayerData::FloorData, &PlayerData::CityMapData, &PlayerData::CompanyData,
      &PlayerData::SettingData, &PlayerData::PhoneData, &PlayerData::TaskData, &PlayerData::ShopData,
      &PlayerData::DialogData, &PlayerData::ShopEmployeeData, &PlayerData::NPCEventData,
      &PlayerData::PropertyData, &PlayerData::GuideData, &PlayerData::ActivityData, &PlayerData::PetData,
      &PlayerData::TreeHoldData, &PlayerData::LifeCycleData, &PlayerData::MallData, &PlayerData::ComposeData,
      &PlayerData::DevMenuData);
};

}  // namespace Nuvor::Game
