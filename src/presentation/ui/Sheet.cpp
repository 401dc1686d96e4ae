/*
 * Starts the view 600 units below its resting place, lifts it there in 0.2 seconds and then calls
 * onShowFinish.
 */
#include "presentation/ui/Sheet.h"

#include "engine/motion/Tween.h"

namespace Nuvor::Framework {

void Sheet::OnBeginShow(std::function<void()> onShowFinish) {
  constexpr float way = 600, seconds = 0.2f;
  ViewRoot->SetPosition({0, -way, 0});
  Engine::MoveTo(ViewRoot, {0, 0, 0}, seconds)
      .With(Engine::Ease::OutQuad)
      .InRunTime()
      .OnEnd(std::move(onShowFinish));
}

}  // namespace Nuvor::Framework
