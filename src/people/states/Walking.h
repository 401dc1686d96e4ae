#pragma once

#include <vector>

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// Goes along a path of the building. He begins where he stands; when that is too far from the path's start he
// comes in there.
class Walking final : public StateBase {
 public:
  explicit Walking(EntityPerson& person) : StateBase(Game::StateType::Walk), person(person) {}

  void OnEnter() override;
  void OnUpdate(float seconds) override;
  void OnExit() override { person.ShowBubble(true); }

 private:
  void TakePoints(const Way& way);

  EntityPerson& person;
  std::vector<Engine::Vector3> points;
  size_t next = 0;  // the point ahead
  float speed = 0;
  bool isWalking = false;
};

}  // namespace Nuvor::Game
