#pragma once

#include <optional>

#include "assets/LoaderMgr.h"
#include "core/GamePlayer.h"
#include "core/SDKStartUpModel.h"
#include "core/native/NativeMgr.h"
#include "core/save/DBLiteMgr.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/PetTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "engine/storage/Preferences.h"
#include "foundation/EventEmitter.h"
#include "foundation/FoundationTest.h"
#include "presentation/Presentation.h"

namespace Nuvor::Game {

// A new player with a wallet, in a small world: diamonds are item 1, cash 2, stars 3.
class NewPlayer {
 public:
  NewPlayer() {
    Table<tGlobal>::Fill(
        {.items = {
             {{9}, 1}, {{10}, 2}, {{11}, 3}, {{55}, 5}, {{84}, 100}, {{85}, 300}, {{75}, 0, "", {1011}}}});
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

  std::optional<NewPlayer> player;
};

}  // namespace Nuvor::Game
