/*
 * Moves and scales the map, which is the content of the scroll view, behind a fixed window.
 * SetCenter and MoveToCenter turn a place in the world into a content position with PositionFor,
 * which keeps it inside the edges through Within. StepNear sets its positions without that limit,
 * and isNear holds Fit off until StepBack restores the usual scale and position.
 */
#include "town/MapWindow.h"

#include <algorithm>
#include <glm/common.hpp>

#include "engine/motion/Tween.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Vector2, Engine::Vector3;

void MapWindow::Fit() {
  if (isNear) return;
  // A window 1200 wide over a map of 1000 gives a scale of 1.2; one of 800 would give 0.8, which
  // is raised to 1. The position is limited afterwards, because Within reads the new scale.
  const float missing = scroll->Owner().GetBox()->Size().x / scroll->content->GetBox()->Size().x;
  scroll->content->SetScale(std::max(missing, 1.0f));
  scroll->SetContentPosition(Within(scroll->ContentPosition()));
}

bool MapWindow::Shows(const Object& target) const {
  const Engine::Rectangle window = scroll->Owner().GetBox()->Local();
  return std::ranges::all_of(target.GetBox()->Corners(),
                             [&](Vector3 corner) { return window.Contains(FromCenter(corner)); });
}

void MapWindow::SetCenter(const Object& target) {
  scroll->SetContentPosition(PositionFor(target.WorldPosition()));
}

void MapWindow::MoveToCenter(Vector3 place, const Way& way, Engine::Delegate<void()> arrived) {
  // Remaining scroll speed or an older tween would pull the map away from the new course. The
  // target is worked out once, from where the map stands now.
  scroll->velocity = {0, 0};
  Engine::Tweens::StopAll(scroll->content);
  Engine::MoveAnchoredTo(scroll->content, PositionFor(place, way.below), way.seconds)
      .With(way.ease)
      .OnEnd(std::move(arrived));
}

void MapWindow::StepNear(Vector3 place, float zoom, float seconds) {
  isNear = true;
  scroll->velocity = {0, 0};
  const Engine::Ref<Object> map = scroll->content;
  Engine::Tweens::StopAll(map);
  const Vector2 onMap(map->ToLocal(place)), from = scroll->ContentPosition();
  const float scale = map->Scale().x;
  Engine::Tweens::Start(map, seconds, [=, view = scroll](float part) {
    // From scale 1 with zoom 1.9, half way gives 1.45. The position blends from the old one to
    // -onMap * now, which has the place in the middle when part reaches 1.
    const float now = scale * (1 + (zoom - 1) * part);
    map->SetScale(now);
    view->SetContentPosition(from + (-onMap * now - from) * part);
  });
}

void MapWindow::StepBack() {
  // Cleared before Fit, which would otherwise return at once.
  isNear = false;
  Engine::Tweens::StopAll(scroll->content);
  Fit();
}

Vector2 MapWindow::FromCenter(Vector3 place) const { return Vector2(scroll->Owner().ToLocal(place)); }

Vector2 MapWindow::PositionFor(Vector3 place, float below) const {
  return Within(scroll->ContentPosition() - FromCenter(place) - Vector2(0, below));
}

Vector2 MapWindow::Within(Vector2 position) const {
  const Vector2 map = scroll->content->GetBox()->Size() * Vector2(scroll->content->Scale());
  // Half of what sticks out of the window: a map of 2000 in a window of 1200 may move 400 either
  // way. A smaller map gets 0 and stays in the middle.
  const Vector2 spare = glm::max(map - scroll->Owner().GetBox()->Size(), Vector2(0)) * 0.5f;
  return glm::clamp(position, -spare, spare);
}

}  // namespace Nuvor::Game
