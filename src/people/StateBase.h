#pragma once

#include <cstdint>
#include <string_view>

#include "engine/base/Record.h"

namespace Nuvor::Game {

enum class StateType { Walk = 1, Work, Idle, Interact = 6, PropertyService, Path, Move, TakeFood, Product };
constexpr auto NamesOf(StateType) { return Engine::NamesInCode<StateType>(); }

// One of the things that somebody can be doing. Each person has states of their own.
class StateBase {
 public:
  explicit StateBase(Game::StateType type) : StateType(type) {}
  virtual ~StateBase() = default;

  virtual void OnEnter() {}
  virtual void OnUpdate(float /*seconds*/) {}
  // What the person's clips tell.
  virtual void OnEvent(std::string_view /*eventName*/) {}
  virtual void OnExit() {}

  const Game::StateType StateType;
};

}  // namespace Nuvor::Game
