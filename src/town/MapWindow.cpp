#include "town/MapWindow.h"

#include <algorithm>
#include <glm/common.hpp>

#include "engine/motion/Tween.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Vector2;

void MapWindow::Fit() {
  const float missing = scroll->Owner().GetBox()->Size().x / scroll->content->GetBox()->Size().x;
  scroll->content->SetScale(std::max(missing, 1.0f));
  scroll->SetContentPosition(Within(scroll->ContentPosition()));
}

bool MapWindow::Shows(const Object& target) const {
  return scroll->Owner().GetBox()->Local().Contains(FromCenter(target));
}

void MapWindow::SetCenter(const Object& target) { scroll->SetContentPosition(PositionFor(target)); }

void MapWindow::MoveToCenter(const Object& target, Engine::Delegate<void()> arrived) {
  scroll->velocity = {0, 0};
  Engine::Tweens::StopAll(scroll->content);
  Engine::MoveAnchoredTo(scroll->content, PositionFor(target), 0.2f).OnEnd(std::move(arrived));
}

Vector2 MapWindow::FromCenter(const Object& target) const {
  return Vector2(scroll->Owner().ToLocal(target.WorldPosition()));
}

Vector2 MapWindow::PositionFor(const Object& target) const {
  return Within(scroll->ContentPosition() - FromCenter(target));
}

Vector2 MapWindow::Within(Vector2 position) const {
  const Vector2 map = scroll->content->GetBox()->Size() * Vector2(scroll->content->Scale());
  const Vector2 spare = glm::max(map - scroll->Owner().GetBox()->Size(), Vector2(0)) * 0.5f;
  return glm::clamp(position, -spare, spare);
}

}  // namespace Nuvor::Game
