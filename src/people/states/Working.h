/*
 * Holds a Commuter in the seat from OnEnter to OnExit, which must come in pairs, since the one
 * undoes the flag the other sets.
 */
#pragma once

#include "people/figures/Commuter.h"

namespace Nuvor::Game {

// Sits at the desk and works.
class Working final : public StateBase {
 public:
  explicit Working(Commuter& person) : StateBase(Game::StateType::Work), person(person) {}

  void OnEnter() override;
  void OnUpdate(float seconds) override;
  void OnEvent(std::string_view eventName) override;
  void OnExit() override;

 private:
  void PlayWorkAni();

  Commuter& person;
};

}  // namespace Nuvor::Game
