/*
 * Sets the speed of each vehicle from where the others are. Enabled vehicles stand in one shared
 * list; every frame each measures its own movement, asks PaceBehind about the others that aren't
 * parked, and takes the lowest answer, from 0 to 1. That pace goes to whatever moves it and to its
 * parent's animation.
 */
#include "people/street/KeepsDistance.h"

#include <algorithm>

#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Route.h"
#include "engine/scene/Object.h"
#include "people/street/PasserBy.h"

namespace Nuvor::Game {
namespace {

// Never destroyed, so vehicles disabled while the program shuts down still find it.
std::vector<KeepsDistance*>& All() {
  static auto& all = *new std::vector<KeepsDistance*>;
  return all;
}

// From the house to the viewer: the pavement, the far lane, the near lane.
int32_t LaneAt(float height) { return height > -1.1f ? 0 : height > -1.88f ? 1 : 2; }

}  // namespace

bool KeepsDistance::IsRoomAt(Engine::Vector3 place) {
  constexpr float room = 4;
  return std::ranges::none_of(All(), [&](const KeepsDistance* other) {
    return LaneAt(other->at.y) == LaneAt(place.y) && std::abs(other->at.x - place.x) < room;
  });
}

void KeepsDistance::OnEnabled() { All().push_back(this); }
void KeepsDistance::OnDisabled() { std::erase(All(), this); }

void KeepsDistance::OnFrame() {
  way = Owner().WorldPosition() - at;
  at += way;
  // Kept while x stands still: a vehicle halted halfway out must not pass for a parked one.
  if (way.x != 0) pullsOut = way.y < 0;
  float pace = 1;
  for (const KeepsDistance* const other : All()) {
    const bool isParked = other->way.x == 0 && !other->pullsOut;
    if (other != this && !isParked) pace = std::min(pace, PaceBehind(*other));
  }
  SetPace(pace);
}

float KeepsDistance::PaceBehind(const KeepsDistance& other) const {
  constexpr float slowest = 0.15f, ease = 1.2f;                 // units within which it slows down
  const Engine::Vector3 place = other.Owner().WorldPosition();  // may have moved on since its turn
  const float gap = at.x - place.x - (length + other.length) / 2;
  const int32_t lane = LaneAt(at.y), otherLane = LaneAt(place.y);
  if (lane == otherLane) {
    // Ahead means a smaller x. At equal x the address decides, so just one of the two gives way.
    // With a gap of 0.6 the pace is 0.6 / 1.2 = 0.5.
    const bool isAhead = std::pair(place.x, &other) < std::pair(at.x, this);
    return lane == 0 || !isAhead ? 1 : std::clamp(gap / ease, slowest, 1.0f);
  }
  // For two vehicles of length 2.3 this holds while the other is less than 2.3 units ahead and
  // less than 3.5 behind.
  const bool isBeside = gap < 0 && -gap < length + other.length + ease;
  return pullsOut && otherLane > lane && isBeside ? 0 : 1;
}

void KeepsDistance::SetPace(float pace) const {
  if (const auto mover = Owner().Get<Engine::RouteMover>()) mover->pace = pace;
  if (const auto passer = Owner().Get<PasserBy>()) passer->pace = pace;
  const auto parent = Owner().Parent();
  if (const auto clip = parent ? parent->Get<Engine::ClipPlayer>() : nullptr) clip->SetSpeed(pace);
}

}  // namespace Nuvor::Game
