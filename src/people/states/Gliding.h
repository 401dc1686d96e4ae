#pragma once

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// Goes straight to a place of the mall.
class Gliding final : public StateBase {
 public:
  explicit Gliding(EntityPerson& person) : StateBase(Game::StateType::Move), person(person) {}

  void OnEnter() override;
  void OnUpdate(float seconds) override;

 private:
  float Speed() const;  // units a second

  EntityPerson& person;
  bool isMoving = false;
};

}  // namespace Nuvor::Game
