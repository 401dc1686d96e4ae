/*
 * Keeps a figure at its desk. OnEnter sets the work flag, without which FacilityVisit lets no wish
 * grow, and OnExit takes it away; in between OnUpdate waits for the sign to leave.
 */
#include "people/states/Working.h"

#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "people/PersonManager.h"

namespace Nuvor::Game {
namespace {

// Desks stand before those who look left, and behind those who look right.
constexpr int32_t facesLeft = 2, facesRight = 3;

}  // namespace

void Working::OnEnter() {
  person.AddFlag(EntityFlag::work);
  person.SetSpriteLayer(person.GetSpriteFlip() ? facesRight : facesLeft);
  PlayWorkAni();
  person.OnSeated();
}

void Working::PlayWorkAni() {
  const std::vector<std::string>& clips = PersonManager::WorkNormalAni;
  if (clips.empty()) return;
  // The clip's name is completed with the side: 2 for a flipped figure, otherwise 1.
  person.PlayAni(Engine::Format(Engine::Random::Play().AnyOf(clips), person.GetSpriteFlip() ? 2 : 1));
}

void Working::OnUpdate(float) {
  if (person.HasFlag(EntityFlag::onWayExit)) person.LeaveSeat();
}

void Working::OnEvent(std::string_view eventName) {
  if (eventName == "SpecialWorkAniDone") PlayWorkAni();
}

void Working::OnExit() {
  person.RemoveFlag(EntityFlag::work);
  person.OnLeftSeat();
}

}  // namespace Nuvor::Game
