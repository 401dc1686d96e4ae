#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "assets/loader/LoaderMgr.h"
#include "core/GamePlayer.h"
#include "core/SDKStartUpModel.h"
#include "core/SettingRows.h"
#include "core/save/DBLiteMgr.h"
#include "core/tables/PetTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/storage/Preferences.h"
#include "foundation/FoundationTest.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/native/NativeMgr.h"
#include "presentation/Presentation.h"

namespace Nuvor::Game {

// A new player with a wallet, in a small world: diamonds are item 1, cash 2, stars 3.
class NewPlayer {
 public:
  NewPlayer() {
    FillSettings({{Setting::DiamondItem, 1},
                  {Setting::CashItem, 2},
                  {Setting::StarItem, 3},
                  {Setting::NetWorthItem, 5},
                  {Setting::StaminaLimit, 100},
                  {Setting::StaminaPause, 300},
                  {Setting::BeginnersLessons, 0, {1011}}});
    Table<Tables::tPetSnacks>::Fill({.items = {{{21}}, {{22}}, {{23}}}});
    NativeMgr::SetCurrent(std::make_unique<NativeImpl>());
    GamePlayer::CreatMainPlayer(std::make_shared<SDKStartUpModel>());
    BagController::Init();
  }
  ~NewPlayer() {
    GamePlayer::Clear();
    NativeMgr::SetCurrent(nullptr);
    Engine::Preferences::DeleteAll();
  }
};

// Rules that need a player, but no screens.
class PlayerTest : public Framework::FoundationTest {
 protected:
  static constexpr int64_t morning = 1'700'000'000;

  void SetUp() override {
    FoundationTest::SetUp();
    Framework::LoaderMgr::Start();
    Framework::Presentation::Start();
    Engine::ClockControl::SetVirtualWall(morning * 1000);
    player.emplace();
  }
  void TearDown() override {
    player.reset();
    FoundationTest::TearDown();
  }

  // Another player begins, by the tables as they are now. Settings are new, too.
  void Begin() {
    player.reset();
    player.emplace();
  }
  // The game ends and starts again on the same save.
  static void Restart() {
    GamePlayer::Clear();
    GamePlayer::CreatMainPlayer(std::make_shared<SDKStartUpModel>());
    BagController::Init();
  }

  // Counted at once: nothing flies to the wallet.
  static void Give(uint32_t item, uint32_t count) { BagController::AddItem(EAddWay::Earn30, item, count); }

  // One more setting.
  static void Set(Setting setting, uint32_t number, std::vector<int32_t> list = {}) {
    const auto rows = Table<tGlobal>::TableValues();
    std::vector<tGlobal> all(rows.begin(), rows.end());
    all.push_back(SettingRow{setting, number, std::move(list)});
    Table<tGlobal>::Fill({.items = std::move(all)});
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

  std::optional<NewPlayer> player;
};

}  // namespace Nuvor::Game
