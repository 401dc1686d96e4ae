/*
 * Moves the game from one state to the next, with one current state at a time. Next checks whether
 * the move is allowed, makes the new state and hands it to the current one's Exit, which announces
 * the change, swaps the two and enters the new one. Init must run first, since Next and
 * CurStateCode use the current state without checking for null.
 */
#include "core/GameStateMgr.h"

#include "core/states/GameWorldState.h"
#include "core/states/InitialState.h"
#include "core/states/LobbyState.h"
#include "core/states/LoginState.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/events/StartEvents.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Game {
namespace {

using FirmWare::ULogger;
using Framework::DateTimeExtensions;
using Framework::EventEmitter;
using Framework::LocalCode;

// Nothing leads back to the start, nor from the login straight into the game.
bool Leads(StateCode from, StateCode to) {
  // Login to Lobby and Lobby to GameWorld pass, Login to GameWorld doesn't.
  return to != StateCode::Initial && !(from == StateCode::Login && to == StateCode::GameWorld);
}

std::unique_ptr<GameStateMgr::State> Make(StateCode code) {
  switch (code) {
    case StateCode::Login:
      return std::make_unique<LoginState>();
    case StateCode::Lobby:
      return std::make_unique<LobbyState>();
    default:
      // Initial doesn't get here, as Leads refuses it as a target.
      return std::make_unique<GameWorldState>();
  }
}

}  // namespace

std::unique_ptr<GameStateMgr::State> GameStateMgr::current;

void GameStateMgr::Init() {
  current = std::make_unique<InitialState>();
  current->Enter();
}

LocalCode GameStateMgr::Next(StateCode code) {
  // Tested before Leads, so asking for Initial while it is current succeeds instead of logging an
  // error.
  if (current->state == code) return LocalCode::SUCCESS;
  if (!Leads(current->state, code)) {
    ULogger::Error(0, "进入错误的状态！！！！");
    return LocalCode::FAILED;
  }
  // The new state's constructor runs while the old one is still current.
  current->Exit(Make(code));
  return LocalCode::SUCCESS;
}

void GameStateMgr::State::Enter() {
  // EnterFinish and Exit measure from here. An override that leaves this method out would make
  // them count from 1970.
  EnterTime = DateTimeExtensions::NowSeconds();
  ULogger::Log(0, "进入状态{0} {1}", state, Engine::DateTime::Now());
}

void GameStateMgr::State::EnterFinish() {
  EventEmitter::Emit(GameStateChangedFinishEvent{.stateCode = state});
  ULogger::Log(0, "进入状态{0}完成,耗时: {1}", state, DateTimeExtensions::NowSeconds() - EnterTime);
}

void GameStateMgr::State::Exit(std::unique_ptr<State> next) {
  ULogger::Log(0, "退出状态 {0} {1},持续时间:{2}", state, Engine::DateTime::Now(),
               DateTimeExtensions::NowSeconds() - EnterTime);
  // Goes out before the swap: a listener that asks for CurStateCode still gets the old state.
  EventEmitter::Emit(GameStateChangeStartEvent{.oldState = state, .newState = next->state});
  // This object is owned by `current`; a plain assignment would destroy it in the middle of its
  // own method.
  const std::unique_ptr<State> left =
      std::exchange(current, std::move(next));  // lasts until the end of this call
  current->Enter();
}

}  // namespace Nuvor::Game
