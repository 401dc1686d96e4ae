/*
 * Walks a figure through a list of points at an even speed and calls Arrive after the last.
 * TakePoints builds the list on entry, from the way's path or its single place, and OnUpdate uses
 * it up through `next`.
 */
#include "people/states/Walking.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "building/paths/FloorPathManager.h"
#include "core/tables/GlobalTable.h"
#include "engine/base/Random.h"
#include "people/PersonManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Vector3;

constexpr float speedOfWalk = 2, speedOfRun = 3;  // of the clips, units a second
constexpr float nearby = 2.5f;
constexpr float behindDoors = 2;  // as deep lie the shafts of lifts and stairs

}  // namespace

// Who stands a little off the path meets it where it goes on: people leave a queue like that.
void Walking::TakePoints(const Way& way) {
  points.clear();
  next = 0;
  const Vector3 here = person.Root->Position();
  const std::vector<Vector3>* const path = FloorPathManager::GetPathByIndex(way.path);
  if (way.place) points = {*way.place};
  // Without a path the single place is the goal; with one, the path replaces it. With neither the
  // list is empty and he arrives at the first update.
  if (!path) return;
  points = *path;
  if (way.isBack) std::ranges::reverse(points);
  const float apart = glm::distance(here, points.front());
  // Farther than 2.5 he is moved to the start. At 1 he stays where he is and heads for the second
  // point; within 0.1 he begins with the first.
  if (apart > nearby) {
    person.Root->SetPosition(points.front());
  } else if (apart > 0.1f && points.size() > 1) {
    next = 1;
  }
}

void Walking::OnEnter() {
  const Way& way = person.CurWay();
  TakePoints(way);
  const auto usual = static_cast<float>(tGlobal::NumberOf(Setting::WalkingSpeed) / 1000);  // whole units
  speed = (way.isRun ? PersonManager::RunSpeed : usual) + Engine::Random::Play().Real(-0.3f, 0.3f);
  speed = std::max(speed, 0.1f);
  isWalking = true;
  person.SetSpriteLayer(1);
  person.PlayAni(way.ani     ? way.ani
                 : way.isRun ? "run"
                             : "walk",
                 speed / (way.isRun ? speedOfRun : speedOfWalk));
}

void Walking::OnUpdate(float seconds) {
  if (!isWalking) return;
  const Vector3 from = person.Root->Position();
  Vector3 place = from;
  float left = speed * seconds;
  // One step may pass several points: with 1 to go and the next point 0.4 away, he passes it and
  // has 0.6 left for the one after.
  while (next < points.size()) {
    const float way = glm::distance(place, points[next]);
    if (way > left) {
      place += (points[next] - place) * (left / way);
      break;
    }
    left -= way;
    place = points[next++];
  }
  person.Root->SetPosition(place);
  person.TurnFrom(from.x);
  person.ShowBubble(place.z < behindDoors);
  if (next < points.size()) return;
  isWalking = false;
  // A zero vector means that no direction is asked for.
  if (person.CurWay().face != Vector3(0)) person.LookAt(person.CurWay().face);
  person.Arrive();
}

}  // namespace Nuvor::Game
