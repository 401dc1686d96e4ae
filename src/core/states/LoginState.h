#pragma once

#include "core/GameStateMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

// A place to sign in again. Nothing leads here yet.
class LoginState final : public GameStateMgr::State {
 public:
  LoginState() : State(StateCode::Login) {}

  void Enter() override {
    State::Enter();
    Framework::UIManager::DestroyUIWithout(eCachePriority::LOGIN);
    EnterFinish();
  }
  void EnterFinish() override {
    State::EnterFinish();
    ControllerManager::OpenSystem(SystemEntry::LoginModule);
  }
};

}  // namespace Nuvor::Game
