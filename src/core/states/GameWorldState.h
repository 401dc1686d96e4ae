#pragma once

#include "core/GameStateMgr.h"

namespace Nuvor::Game {

// The player is in the building.
class GameWorldState final : public GameStateMgr::State {
 public:
  GameWorldState() : State(StateCode::GameWorld) {}
  void Enter() override;
  void EnterFinish() override;
  void Exit(std::unique_ptr<State> next) override;
};

}  // namespace Nuvor::Game
