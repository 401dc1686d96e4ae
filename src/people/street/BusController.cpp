/*
 * Runs the one shared bus: a call fetches it when it is away, and at the stop each frame counts
 * down to the next passenger and to the departure. It leaves only once nobody is queued. The
 * callbacks handed to the vehicle join the legs of the trip: Arrive starts the stay, and OnGone
 * either ends the round or begins the next.
 */
#include "people/street/BusController.h"

#include "core/tables/GlobalTable.h"
#include "engine/base/Clock.h"
#include "people/figures/Commuter.h"

namespace Nuvor::Game {
namespace {

using Place = Vehicle::Place;

double TimeAtStop() { return tGlobal::NumberOf(Setting::BusStop); }
double BetweenPassengers() { return tGlobal::NumberOf(Setting::BusPassengers) / 1000; }  // whole seconds

}  // namespace

void BusController::Init() {
  bus.Init("Bus");
  untilNext = BetweenPassengers();
}

void BusController::OnRelease() {
  bus.OnRelease();
  passengers.Clear();
  isCalledAgain = false;
}

void BusController::Call(Commuter& person) {
  if (!bus.CanDrive()) return;
  passengers.Add(person);
  if (bus.CurPlace() == Place::Away) {
    Come();
  } else if (bus.CurPlace() != Place::Coming) {
    // At the stop or driving off: OnGone will fetch the bus again. One that is still coming needs
    // no note, as its stay lies ahead.
    isCalledAgain = true;
  }
}

void BusController::Come() {
  bus.SetModel("Bus");
  bus.Come([] { Arrive(); });
}

void BusController::Arrive() { untilLeaving = TimeAtStop(); }

void BusController::OnUpdate() {
  bus.OnUpdate();
  if (bus.CurPlace() != Place::AtStop) return;
  const double seconds = Engine::Clock::gameTime;
  untilNext -= seconds;
  if (untilNext <= 0) {
    untilNext = BetweenPassengers();
    passengers.ServeNext(bus.Find(bus.LooksRight() ? "Flip" : "NoFlip"));
  }
  if (untilLeaving <= 0) return;
  untilLeaving -= seconds;
  if (untilLeaving > 0) return;
  if (passengers.IsEmpty()) {
    bus.Leave([] { OnGone(); });
  } else {
    // Somebody is still queued, so a whole new stay begins.
    untilLeaving = TimeAtStop();
  }
}

void BusController::OnGone() {
  bus.SetModel("");
  if (std::exchange(isCalledAgain, false)) Come();
}

}  // namespace Nuvor::Game
