#pragma once

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// Does something in one place for a while, as Stay says.
class Staying final : public StateBase {
 public:
  explicit Staying(EntityPerson& person, Game::StateType type = Game::StateType::Interact)
      : StateBase(type), person(person) {}

  void OnUpdate(float seconds) override {
    person.stayLeft -= seconds;
    if (person.stayLeft <= 0) person.Arrive();
  }

 private:
  EntityPerson& person;
};

}  // namespace Nuvor::Game
