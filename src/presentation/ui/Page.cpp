/*
 * Fades the whole view in through one group, from alpha 0 to 1, and reports it as shown only when
 * the fade is over.
 */
#include "presentation/ui/Page.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"

namespace Nuvor::Framework {

void Page::OnBeginShow(std::function<void()> onShowFinish) {
  constexpr float seconds = 0.15f;
  const Engine::Ref<Engine::Group> all = ViewRoot->GetOrAdd<Engine::Group>();
  Engine::TweenFrom<float>(
      ViewRoot, 0, [all](float alpha) { all->alpha = alpha; }, 1, seconds)
      .InRunTime()
      .OnEnd(std::move(onShowFinish));
}

}  // namespace Nuvor::Framework
