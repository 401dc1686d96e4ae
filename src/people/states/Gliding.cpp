/*
 * Moves a figure in a straight line to the place its current way names, and calls Arrive once when
 * it is there. OnEnter picks the clip and starts the movement, which OnUpdate carries on frame by
 * frame.
 */
#include "people/states/Gliding.h"

#include <glm/geometric.hpp>

#include "people/PersonManager.h"

namespace Nuvor::Game {

float Gliding::Speed() const {
  constexpr float hurry = 0.8f;  // less than on the way there
  return PersonManager::GetSpeedInMallByType(person.EntityType) * hurry;
}

void Gliding::OnEnter() {
  person.Root->SetParent(PersonManager::DeliveryTrans);
  const bool isRun = person.EntityType == EntityType::Delivery;
  constexpr float speedOfRun = 3;  // of the clip, units a second
  if (isRun) {
    person.PlayAni("run", Speed() / speedOfRun);
  } else {
    person.PlayAni(person.CurWay().ani ? person.CurWay().ani : "walk");
  }
  isMoving = true;
}

void Gliding::OnUpdate(float seconds) {
  if (!isMoving) return;
  const float step = Speed() * seconds;
  const Engine::Vector3 from = person.Root->Position(), way = *person.CurWay().place - from;
  const float left = glm::length(way);
  // With a step of 0.2 and 0.15 left he is put exactly on the place instead of beyond it. Dividing
  // by `left` happens only when it is larger than the step.
  isMoving = left > step;
  person.Root->SetPosition(isMoving ? from + way * (step / left) : *person.CurWay().place);
  person.TurnFrom(from.x);
  if (!isMoving) person.Arrive();
}

}  // namespace Nuvor::Game
