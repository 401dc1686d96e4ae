#pragma once

#include "core/PlayerTest.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/ScreenTest.h"

namespace Nuvor::Game {

// Screens of a new player's game, without its sounds.
class GameScreenTest : public Framework::ScreenTest {
 protected:
  void SetUp() override {
    ScreenTest::SetUp();
    Framework::Foundation::RegisterClasses();
    player.emplace();
    Table<Tables::tAudioRes>::Fill({});
  }
  void TearDown() override {
    ControllerManager::Clear();
    player.reset();
    ScreenTest::TearDown();
  }

  std::optional<NewPlayer> player;
};

}  // namespace Nuvor::Game
