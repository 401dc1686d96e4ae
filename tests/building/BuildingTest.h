#pragma once

#include <string>
#include <utility>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "core/PlayerTest.h"
#include "core/tables/CityTables.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "people/PersonManager.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

// A small house. Office 1, the boss's room and the power room stand from the start; the toilets can be built,
// and Office 2 after them.
class BuildingTest : public PlayerTest {
 protected:
  static constexpr uint32_t desk = 103104, printer = 103111, generator = 103121, bossDesk = 103101,
                            bench = 103131;
  static constexpr uint32_t post = 104001, socks = 104002;  // companies

  void SetUp() override {
    PlayerTest::SetUp();
    Engine::ClockControl::SetZone("UTC");
    Engine::Random::Play().Seed(1);
    FillTables();
    RoomController::Init();
    Floor().SetBuildingId(101201);
    House().InitRoomData();
  }
  void TearDown() override {
    RoomController::OnRelease();
    PersonManager::OnRelease();
    PlayerTest::TearDown();
  }

  // Rows as JSON, by the names of their columns.
  template <class T>
  static void Fill(const char* rows) {
    ScTable<T> table{.items = Engine::ReadJson<std::vector<T>>(rows)};
    if constexpr (requires(T row) { row.furniture_id + row.level; }) {
      ColumnIndex index;
      for (const T& row : table.items) {
        index["furniture_id"][row.furniture_id].push_back(row.id);
        index["level"][row.level].push_back(row.id);
      }
      table.Indexs = Engine::WriteJson(index);
    }
    Table<T>::Fill(std::move(table));
  }

  // The tables of that house.
  static void FillTables();

  static RoomData& Room(const std::string& name) { return *Rooms().GetRoomData(name); }
  static void SetLevel(const std::string& room, uint32_t category, uint32_t index, uint32_t level) {
    RoomController::GetFurnitureData(Room(room), category, index).Lvl = level;
  }

  // Notes the events of a class in `events`.
  template <class T, class Describe>
  void Note(Describe&& describe) {
    Framework::EventEmitter::Register(typeid(T), [=, this](Framework::Event& event) {
      events += describe(static_cast<T&>(event));
      events += ' ';
    });
  }
  std::string TakeEvents() { return std::exchange(events, ""); }
  std::string events;

  static GamePlayer& Player() { return *GamePlayer::MainPlayer(); }
  static FloorData& Floor() { return *Player().PlayerData->FloorData; }
  static FloorModel& House() { return *Player().GetModel<FloorModel>(); }
  static RoomModel& Rooms() { return *Player().GetModel<RoomModel>(); }
  static CompanyModel& Companies() { return *Player().GetModel<CompanyModel>(); }
};

}  // namespace Nuvor::Game
