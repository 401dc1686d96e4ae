/*
 * Sends the children of a lane past the house, one at a time. OnFrame counts down a pause that
 * depends on the part of the day, and on the road also waits until the bus, the boss's car and the
 * visitors leave room. Send then picks a random child that is switched off and sets it out from
 * beyond the view. Both road lanes share one time for the next car.
 */
#include "people/street/StreetLane.h"

#include "building/GameTimeManager.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Object.h"
#include "people/street/BusController.h"
#include "people/street/CarController.h"
#include "people/street/KeepsDistance.h"
#include "people/street/PasserBy.h"
#include "people/visitors/NpcEventMgr.h"

namespace Nuvor::Game {
namespace {

using Place = Vehicle::Place;

bool IsRoadFree(int32_t lane) {
  const Place car = CarController::CurPlace();
  if (BusController::CurPlace() != Place::Away || car == Place::Coming || car == Place::Leaving ||
      NpcEventMgr::IsAnybodyDriving())
    return false;
  // The near lane is free as soon as none of them drives; the far lane also needs the boss's car
  // away and no visitor here.
  return lane == StreetLane::NearLane || (car == Place::Away && !NpcEventMgr::IsAnybodyHere());
}

}  // namespace

// Also after the street was closed: nobody stands there all at once.
void StreetLane::OnEnabled() {
  for (const auto& passer : Owner().ChildList()) passer->SetActive(false);
  untilNext = 0;
  nextCar = 0;
}

float StreetLane::Pause() const {
  const PartOfDay part = GameTimeManager::GetPartOfDay();
  return part == PartOfDay::Night ? atNight : part == PartOfDay::Evening ? inTheEvening : byDay;
}

// The first ones are there when the player comes.
void StreetLane::OnFrame() {
  constexpr float height = 1.7f;
  // The lane lies below the view: the countdown rests as well.
  if (StreetView::Get().low > Owner().WorldPosition().y + height) return;
  const float pause = Pause();
  untilNext -= static_cast<float>(Engine::Clock::gameTime);
  if (untilNext > 0 || pause == 0) return;
  // The countdown has run out by now, so a car held back here goes in the first frame that allows
  // it.
  if (kind != Pavement && (Engine::Clock::runTime < nextCar || !IsRoadFree(kind))) return;
  // While cars stand in the other lane, all have to take this one.
  const float crowd = kind == NearLane && !IsRoadFree(FarLane) ? 0.5f : 1;
  // A pause of 10 gives 7 to 13 seconds, or 3.5 to 6.5 when crowded.
  untilNext = pause * crowd * Engine::Random::Show().Real(0.7f, 1.3f);
  Send(std::exchange(isNew, false) && kind == Pavement);
}

void StreetLane::Send(bool isUnderWay) {
  auto& chance = Engine::Random::Show();
  const auto& all = Owner().ChildList();
  const auto isOut = [](const auto& passer) { return passer->IsSwitchedOn(); };
  const auto out = static_cast<int32_t>(std::ranges::count_if(all, isOut));
  const int32_t free = static_cast<int32_t>(all.size()) - out;
  if (out >= most || free == 0) return;
  auto next = all.begin();
  // Counts only those switched off: with three free, 0 to 2 are passed over. The check above makes
  // sure that one is found.
  for (int32_t skipped = chance.Below(0, free);; ++next) {
    if (!isOut(*next) && skipped-- == 0) break;
  }
  const StreetView view = StreetView::Get();
  const bool toRight = kind == Pavement && chance.Below(0, 2) == 0;
  const float start = toRight ? view.left - PasserBy::margin : view.right + PasserBy::margin;
  // No room at the start: nobody goes, and the next try comes after the new pause.
  if (kind != Pavement && !KeepsDistance::IsRoomAt({start, Owner().WorldPosition().y, 0})) return;
  if (kind != Pavement) nextCar = Engine::Clock::runTime + chance.Real(1.5f, 4);
  (*next)->Get<PasserBy>()->SetOut(isUnderWay ? chance.Real(view.left, view.right) : start, toRight);
}

}  // namespace Nuvor::Game
