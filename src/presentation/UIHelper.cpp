/*
 * Ties a button to an action and lets it grow while it is pressed. The growth is a component on
 * the button's own object, so repeated calls for one button share it and the size at rest that it
 * keeps.
 */
#include "presentation/UIHelper.h"

#include "engine/motion/Tween.h"

namespace Nuvor::Framework {

using Engine::PointerRecord, FirmWare::EventAdaptor;

namespace {

// Knows the size at rest, however often and in what state the button is prepared again.
class PressGrowth final : public Engine::Component {
 public:
  void OnCreated() override { size = Owner().Scale(); }
  // Nobody hears of the release of a button that has vanished.
  void OnDisabled() override {
    // Stopped first, or a running tween would overwrite the restored size.
    Engine::Tweens::StopAll(Owner());
    Owner().SetScale(size);
  }

  void Press(EventAdaptor&, const PointerRecord&) { GrowTo(1.2f); }
  void Release(EventAdaptor&, const PointerRecord&) { GrowTo(1); }

 private:
  void GrowTo(float factor) {
    Engine::Tweens::StopAll(Owner());
    // Counts from the size at rest, not from the present scale, so quick presses don't add up: a
    // button of size 2 goes to 2.4 and back to 2.
    Engine::ScaleTo(Owner(), size * factor, 0.1f).InRunTime();
  }

  Engine::Vector3 size{1, 1, 1};
};

}  // namespace

void UIHelper::OnClick(const Engine::Ref<EventAdaptor>& button, Engine::Delegate<void()> action) {
  if (!button) return;
  AddScaleAnimationToUIEventAdaptor(button);
  // Actions add up: a second call for the same button doesn't replace the first action.
  button->onPointerClick.Add([action = std::move(action)](EventAdaptor&, const PointerRecord&) { action(); });
}

void UIHelper::AddScaleAnimationToUIEventAdaptor(const Engine::Ref<EventAdaptor>& eventAdaptor) {
  using Handler = EventAdaptor::PointerList::Handler;
  const Engine::Ref<PressGrowth> growth = eventAdaptor->Owner().GetOrAdd<PressGrowth>();
  const Handler press = Handler::Make<&PressGrowth::Press>(growth),
                release = Handler::Make<&PressGrowth::Release>(growth);
  // GetOrAdd gives the same component again, so this finds the handler of an earlier call and the
  // growth is never bound twice.
  eventAdaptor->onPointerDown.RemoveAll(press);
  eventAdaptor->onPointerDown.Add(press);
  eventAdaptor->onPointerUp.RemoveAll(release);
  eventAdaptor->onPointerUp.Add(release);
}

}  // namespace Nuvor::Framework
