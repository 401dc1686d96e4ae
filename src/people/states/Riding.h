#pragma once

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// Follows a route of the mall, on a route mover beside the figure.
class Riding final : public StateBase {
 public:
  explicit Riding(EntityPerson& person) : StateBase(Game::StateType::Path), person(person) {}

  void OnEnter() override;
  void OnUpdate(float seconds) override;
  void OnExit() override;

 private:
  EntityPerson& person;
  float lastX = 0;
};

}  // namespace Nuvor::Game
