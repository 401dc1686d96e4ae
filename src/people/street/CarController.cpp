/*
 * Keeps the boss's car in step with the boss: a call queues him and fetches the car, it serves him
 * at the stop, and it drives off when he reports that he has got in. A newly bought car makes its
 * first arrival as a show, with the camera following and the screens hidden. When the car is sold,
 * those who wait for it go over to the bus.
 */
#include "people/street/CarController.h"

#include "building/camera/FloorCamera.h"
#include "core/GamePlayer.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "people/PersonManager.h"
#include "people/street/BusController.h"
#include "presentation/ui/UIManager.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Place = Vehicle::Place;

uint32_t BossCar() { return The<PropertyData>().bossCar; }

// Empty when he has none.
std::string ModelOfBossCar() {
  const auto* const row = Table<Tables::tCar>::FindItemByID(BossCar());
  return row ? row->pfbName : "";
}

}  // namespace

void CarController::Init() { car.Init("Car"); }

void CarController::SetInitPos(bool isDuty) {
  if (BossCar() == 0) return;
  car.SetModel(ModelOfBossCar());
  isDuty ? car.PutAtStop() : car.PutAway();
}

void CarController::OnUpdate() {
  car.OnUpdate();
  if (car.CurPlace() == Place::AtStop) passengers.ServeNext(car.Find("pos"));
}

void CarController::OnRelease() {
  // A show may still be running; this gives back the screens and the camera.
  EndShow();
  car.OnRelease();
  passengers.Clear();
}

// --- To work and home

bool CarController::IsByBossCar(const EntityPerson& person) {
  return person.EntityType == EntityType::Mananger && BossCar() != 0;
}

void CarController::Call(Commuter& boss) {
  passengers.Add(boss);
  if (car.CurPlace() == Place::Away) Come();
}

void CarController::Come() { car.Come({}); }

void CarController::PassengerReachCar() {
  if (car.CurPlace() != Place::AtStop) return;
  // Cleared before the car leaves, so that whoever OnGone finds in the queue has called during the
  // drive.
  passengers.Clear();
  car.Leave([] { OnGone(); });
}

void CarController::OnGone() {
  if (!passengers.IsEmpty()) Come();  // he was needed again before he was home
}

// --- Other cars

void CarController::ChangeOtherCar() { car.SetModel(ModelOfBossCar()); }

void CarController::SellCar(uint32_t carId) {
  if (carId != BossCar()) return;
  EndShow();
  car.SetModel("");
  car.PutAway();
  // The queue is emptied in one go, and each person who still exists calls the bus for the
  // direction he was heading in.
  for (const Ref<Commuter>& boss : passengers.TakeAll()) {
    if (boss)
      boss->IsGoingHome() ? BusController::CallBusToLeave(*boss) : BusController::CallBusToWork(*boss);
  }
}

void CarController::NotifyNewCarComeToGate() {
  ChangeOtherCar();
  const Ref<EntityProperty> boss = PersonManager::GetEntityManager();
  if (!boss || !car.CanDrive()) return;
  boss->BeAtHome();
  // Off duty there is no show: the car is only put away with its new model.
  if (!boss->HasFlag(EntityFlag::onDuty)) return car.PutAway();
  isShown = true;
  Framework::UIManager::ShowScreens(false);
  FloorCamera::Follow(car.Root(), 5);
  passengers.Add(*boss);
  car.ComeIntoView([] { EndShow(); });
}

void CarController::EndShow() {
  // Arrival, sale and release all end the show; only the first of them after it began does
  // anything.
  if (!std::exchange(isShown, false)) return;
  FloorCamera::EndFollow();
  Framework::UIManager::ShowScreens(true);
}

}  // namespace Nuvor::Game
