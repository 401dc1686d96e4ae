#pragma once

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// Does something in one place for a while, as Stay says.
class Staying final : public StateBase {
 public:
  explicit Staying(EntityPerson& person) : StateBase(Game::StateType::Interact), person(person) {}

  void OnUpdate(float seconds) override {
    person.stayLeft -= seconds;
    if (person.stayLeft <= 0) person.Arrive();
  }

 private:
  EntityPerson& person;
};

}  // namespace Nuvor::Game
