#pragma once

#include "people/EntityProperty.h"

namespace Nuvor::Game {

// Repairs what is broken, before the room's power box.
class Repairing final : public StateBase {
 public:
  explicit Repairing(EntityProperty& person) : StateBase(Game::StateType::PropertyService), person(person) {}

  void OnEnter() override;
  void OnUpdate(float seconds) override;
  void OnExit() override;

 private:
  EntityProperty& person;
  float left = 0, total = 0;  // seconds
};

}  // namespace Nuvor::Game
