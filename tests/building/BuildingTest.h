/*
 * Sets up a player with a furnished building for each test and gives short ways to its data and
 * models. SetUp builds on PlayerTest, and derived fixtures call it before adding their own state.
 */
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
    // The order matters: the tables come before whatever reads them, and InitRoomData comes last
    // because the building id decides which rooms it sets up.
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

  // The tables of that house.
  static void FillTables();

  // The room must belong to the present building, since GetRoomData gives null for others and the
  // result is dereferenced here.
  static RoomData& Room(const std::string& name) { return *Rooms().GetRoomData(name); }
  // The index counts within the category, so the printer of Office_1 is 0 although three desks
  // precede it. The level is written directly, without the counting of power and progress that a
  // purchase brings.
  static void SetLevel(const std::string& room, uint32_t category, uint32_t index, uint32_t level) {
    RoomController::GetFurnitureData(Room(room), category, index).Lvl = level;
  }

  static GamePlayer& Player() { return *GamePlayer::MainPlayer(); }
  static FloorData& Floor() { return *Player().PlayerData->FloorData; }
  static FloorModel& House() { return *Player().GetModel<FloorModel>(); }
  static RoomModel& Rooms() { return *Player().GetModel<RoomModel>(); }
  static CompanyModel& Companies() { return *Player().GetModel<CompanyModel>(); }
};

}  // namespace Nuvor::Game
