/*
 * Plays the figure's idle clip once on entry, so `idleAni` must be set before the state is.
 */
#pragma once

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// Stands about.
class Idling final : public StateBase {
 public:
  explicit Idling(EntityPerson& person) : StateBase(Game::StateType::Idle), person(person) {}

  void OnEnter() override { person.PlayAni(person.idleAni); }

 private:
  EntityPerson& person;
};

}  // namespace Nuvor::Game
