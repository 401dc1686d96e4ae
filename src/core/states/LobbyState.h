#pragma once

#include "core/GameStateMgr.h"

namespace Nuvor::Game {

// A place between sign-in and game, for trying things out. Nothing leads here yet.
class LobbyState final : public GameStateMgr::State {
 public:
  LobbyState() : State(StateCode::Lobby) {}
  void Enter() override;
  void EnterFinish() override;
};

}  // namespace Nuvor::Game
