/*
 * Plays a pigeon as a small state machine: it sits, lands, pecks and leaves, then sits again.
 * Begin starts each state with its duration and resets the clock, and OnFrame hands each frame to
 * the state's own step. Flights run between the perch and a spot on the ground, which is drawn
 * anew for each landing and shifts as the bird walks.
 */
#include "people/street/Pigeon.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "building/GameTimeManager.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Object.h"
#include "people/PersonManager.h"
#include "people/street/PasserBy.h"

namespace Nuvor::Game {
namespace {

using Engine::Vector3;

constexpr float timeOfFlight = 0.9f, stepsASecond = 4;

Engine::Random& Chance() { return Engine::Random::Show(); }

}  // namespace

void Pigeon::OnCreated() {
  picture = Owner().Get<Engine::Picture>();
  snores = Owner().Find("Snores");
  perch = Owner().Position();
  Begin(Deed::Sit, Chance().Real(2, 20));
}

void Pigeon::Begin(Deed next, float seconds) {
  deed = next;
  length = seconds;
  passed = 0;
  // No step has this number, so the first frame of a walk counts as a new one.
  step = -1;
}

void Pigeon::Show(const Engine::Sprite& sprite) { picture->sprite = sprite; }

void Pigeon::OnFrame() {
  passed += static_cast<float>(Engine::Clock::gameTime);
  const bool isAsleep = deed == Deed::Sit && GameTimeManager::GetPartOfDay() == PartOfDay::Night;
  if (snores && snores->IsSwitchedOn() != isAsleep) snores->SetActive(isAsleep);
  switch (deed) {
    case Deed::Sit:
      // Awake, it pecks for the last 0.3 of every 5 seconds.
      Show(isAsleep ? sleeps : std::fmod(passed, 5.0f) > 4.7f ? pecks : stands);
      // Time goes on passing in its sleep, so it may fly off as soon as the night is over.
      if (passed < length || isAsleep) return;
      // At most 3 units from the perch, and within 4.4 of the middle.
      ground = {std::clamp(perch.x + Chance().Real(-3, 3), -4.4f, 4.4f), Chance().Real(-0.82f, -0.5f), 0};
      ground.z = ground.y / 10;
      return Begin(Deed::Land, timeOfFlight);
    case Deed::Peck:
      Walk();
      if (passed >= length || IsDisturbed()) Begin(Deed::Leave, timeOfFlight);
      return;
    case Deed::Land:
    case Deed::Leave:
      return Fly();
  }
}

void Pigeon::Fly() {
  constexpr float wingbeats = 10;  // a second
  const float share = std::min(passed / length, 1.0f);
  const Vector3 from = deed == Deed::Land ? perch : ground, to = deed == Deed::Land ? ground : perch;
  Vector3 place = from + (to - from) * share;
  // Lifts the straight line into an arc: nothing at both ends, half a unit halfway.
  place.y += 0.5f * std::sin(share * std::numbers::pi_v<float>);
  Owner().SetPosition(place);
  picture->flip = to.x > from.x;
  // The two pictures change every 0.1 seconds.
  Show(std::fmod(passed * wingbeats, 2.0f) < 1 ? flies : glides);
  if (share < 1) return;
  deed == Deed::Land ? Begin(Deed::Peck, Chance().Real(7, 14)) : Begin(Deed::Sit, Chance().Real(15, 45));
}

void Pigeon::Walk() {
  constexpr float stride = 0.05f;
  const auto now = static_cast<int32_t>(passed * stepsASecond);
  // Acts once per quarter of a second, whatever the frame rate.
  if (std::exchange(step, now) == now) return;
  const int32_t draw = Chance().Below(0, 10);
  if (draw == 0) picture->flip = !picture->flip;
  // Of ten draws, 0 to 2 peck, 3 and 4 stand, and the other five walk; 0 also turns it round.
  if (draw < 5) return Show(draw < 3 ? pecks : stands);
  Show(now % 2 == 0 ? steps : stands);
  // The ground point moves along, so that the flight back starts where the walk ended.
  ground.x += picture->flip ? stride : -stride;
  Owner().SetPosition(ground);
}

bool Pigeon::IsDisturbed() const {
  constexpr float shy = 0.6f;
  const Vector3 place = Owner().WorldPosition();
  const auto isNear = [&](const Engine::Object& other) {
    const Vector3 apart = other.WorldPosition() - place;
    return std::abs(apart.x) < shy && std::abs(apart.y) < shy;
  };
  // Its siblings are searched as lanes, and their active children as passers-by.
  for (const auto& lane : Owner().Parent()->ChildList()) {
    for (const auto& passer : lane->ChildList()) {
      if (passer->IsActive() && passer->Get<PasserBy>() && isNear(*passer)) return true;
    }
  }
  return std::ranges::any_of(PersonManager::Persons(),
                             [&](const auto& person) { return isNear(*person->Root); });
}

}  // namespace Nuvor::Game
