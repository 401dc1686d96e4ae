/*
 * Keeps a figure going round the building's circles in an endless change of walk and rest.
 * NotifyRandomWalk picks the first circle and puts him at its start; after that WalkOn and Rest
 * call each other through their arrival callbacks.
 */
#include "people/figures/Stroller.h"

#include <utility>

#include "building/paths/FloorPathManager.h"
#include "engine/base/Random.h"
#include "people/PersonManager.h"
#include "people/states/Idling.h"
#include "people/states/Riding.h"
#include "people/states/Staying.h"
#include "people/states/Walking.h"

namespace Nuvor::Game {

void Stroller::OnInit() {
  EntityPerson::OnInit();
  AddState(std::make_unique<Idling>(*this));
  AddState(std::make_unique<Walking>(*this));
  AddState(std::make_unique<Staying>(*this));
  AddState(std::make_unique<Riding>(*this));
}

void Stroller::NotifyRandomWalk() {
  circle = FloorPathManager::GetRandomCircleIndex();
  if (circle < 0) return;  // the building has none
  const Engine::Vector3 start =
      FloorPathManager::GetPathByIndex(FloorPathManager::GetCirclePathIndex(circle))->front();
  SetLightIgnore(start.y > 0);  // the street lies below the houses
  Root->SetParent(PersonManager::PersonNode());
  Root->SetPosition(start);
  WalkOn();
}

void Stroller::Rest() {
  // The upper bound is left out: he rests 3 to 9 whole seconds.
  Stay(idleAni, static_cast<float>(Engine::Random::Play().Below(3, 10)), Then<&Stroller::WalkOn>(this));
}

void Stroller::Hurry() {
  isInHurry = true;
  // Cuts a rest short. If he is walking, the flag waits for the next WalkOn.
  if (IsIn(StateType::Interact)) stayLeft = 0;
}

// The next circle begins where the one before it ends.
void Stroller::WalkOn() {
  const int32_t path = FloorPathManager::GetCirclePathIndex(circle);
  // After the last circle comes the first: of five, 4 is followed by 0.
  circle = (circle + 1) % FloorPathManager::GetCircleTotalCount();
  // Taken and cleared at once, so he runs for one round.
  const bool isRun = std::exchange(isInHurry, false);
  Walk({.path = path, .isRun = isRun, .ani = isRun ? nullptr : walkAni}, Then<&Stroller::Rest>(this));
}

}  // namespace Nuvor::Game
