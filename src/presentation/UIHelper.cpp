#include "presentation/UIHelper.h"

#include "engine/motion/Tween.h"

namespace Nuvor::Framework {

using FirmWare::EventAdaptor;

void UIHelper::AddScaleAnimationToUIEventAdaptor(const Engine::Ref<EventAdaptor>& eventAdaptor) {
  const Engine::Vector3 size = eventAdaptor->Owner().Scale();
  const auto growTo = [size](float factor) {
    return [=](EventAdaptor& button, const Engine::PointerRecord&) {
      Engine::Tweens::StopAll(button.Owner());
      Engine::ScaleTo(button.Owner(), size * factor, 0.1f).InRunTime();
    };
  };
  eventAdaptor->onPointerDown.Add(growTo(1.2f));
  eventAdaptor->onPointerUp.Add(growTo(1));
}

}  // namespace Nuvor::Framework
