/*
 * Finds the racks of a floor in the scene and deals out their places in a circle, with one counter
 * per floor for couriers and one per rack for employees. The rack number given to a courier is
 * what the employee's call needs later.
 */
#include "mall/orders/TakeOutRackManager.h"

#include "engine/base/TextFormat.h"
#include "presentation/scene/SceneMgr.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Engine::Vector3;

void TakeOutRackManager::OnRelease() {
  nextRacks.clear();
  nextPlaces.clear();
}

Ref<Object> TakeOutRackManager::Floor(int32_t floorNum) {
  return Framework::SceneMgr::CurSceneRoot()->Find(
      Engine::Format("StaticScene/TakeOutRack/Floor{0}", floorNum));
}

std::pair<int32_t, Vector3> TakeOutRackManager::GetTakeOutRackPosByDelivery(int32_t floorNum) {
  const Ref<Object> floor = Floor(floorNum);
  if (!floor || floor->ChildCount() == 0) return {0, Vector3(0)};
  // A floor seen for the first time gets a counter of 0 from the map.
  int32_t& next = nextRacks[floorNum];
  const int32_t rack = next;
  // With three racks the numbers run 0, 1, 2, 0.
  next = (next + 1) % floor->ChildCount();
  const Ref<Object> place = floor->Child(rack)->Find("DeliverPos");
  return {rack, place ? place->WorldPosition() : Vector3(0)};
}

Vector3 TakeOutRackManager::GetTakeOutRackPosByEmployee(int32_t floorNum, int32_t takeOutRackIndex) {
  const Ref<Object> floor = Floor(floorNum), rack = floor ? floor->Child(takeOutRackIndex) : nullptr;
  const Ref<Object> places = rack ? rack->Find("TakePos") : nullptr;
  if (!places || places->ChildCount() == 0) return Vector3(0);
  int32_t& next = nextPlaces[{floorNum, takeOutRackIndex}];
  const int32_t place = next;
  next = (next + 1) % places->ChildCount();
  return places->Child(place)->WorldPosition();
}

}  // namespace Nuvor::Game
