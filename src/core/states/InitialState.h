#pragma once

#include "core/GameStateMgr.h"
#include "foundation/loop/AsyncHelper.h"

namespace Nuvor::Game {

// Brings in everything that the game can't be without, behind the loading screen; then the login begins.
class InitialState final : public GameStateMgr::State {
 public:
  InitialState() : State(StateCode::Initial) {}
  void Enter() override;

 private:
  static Framework::TaskList Tasks();
  static void LoadTables(const Framework::TaskDone& done);
};

}  // namespace Nuvor::Game
