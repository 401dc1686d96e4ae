#include "people/states/Gliding.h"

#include <glm/geometric.hpp>

#include "people/PersonManager.h"

namespace Nuvor::Game {

void Gliding::OnEnter() {
  person.Root->SetParent(PersonManager::DeliveryTrans);
  person.PlayAni(person.CurWay().ani ? person.CurWay().ani : "walk");
  isMoving = true;
}

void Gliding::OnUpdate(float seconds) {
  if (!isMoving) return;
  constexpr float hurry = 0.8f;  // nobody runs there
  const float step = PersonManager::GetSpeedInMallByType(person.EntityType) * hurry * seconds;
  const Engine::Vector3 from = person.Root->Position(), way = *person.CurWay().place - from;
  const float left = glm::length(way);
  isMoving = left > step;
  person.Root->SetPosition(isMoving ? from + way * (step / left) : *person.CurWay().place);
  person.TurnFrom(from.x);
  if (!isMoving) person.Arrive();
}

}  // namespace Nuvor::Game
