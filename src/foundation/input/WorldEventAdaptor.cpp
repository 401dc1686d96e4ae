/*
 * Turns presses on the object's area and the pointer's position into events that others can
 * subscribe to. Press and release arrive through delegates bound when the component is created;
 * they set the flag that makes each frame report a drag. Hovering has no such signal, so it is
 * worked out per frame by comparing what lies under the pointer with the last result.
 */
#include "foundation/input/WorldEventAdaptor.h"

#include <utility>

#include "engine/app/AreaPicker.h"
#include "engine/app/Input.h"
#include "engine/physics/Area.h"

namespace Nuvor::FirmWare {

void WorldEventAdaptor::ClearEvent() {
  LoopAdaptor::ClearEvent();
  for (WorldList* const list :
       {&onMouseDown, &onMouseUp, &onMouseDrag, &onMouseEnter, &onMouseOver, &onMouseExit}) {
    list->Clear();
  }
  onAnimationEvent.Clear();
  onSdkCall.Clear();
}

void WorldEventAdaptor::OnCreated() {
  // The area must be there already, since one added later isn't bound.
  if (const auto area = Owner().Get<Engine::Area>()) {
    area->onPress.Add(Engine::Delegate<void()>::Make<&WorldEventAdaptor::Press>(this));
    area->onRelease.Add(Engine::Delegate<void()>::Make<&WorldEventAdaptor::Release>(this));
  }
  LoopAdaptor::OnCreated();
}

void WorldEventAdaptor::Press() {
  isPressed = true;
  if (IsActive()) onMouseDown.Raise(*this);
}

void WorldEventAdaptor::Release() {
  // Cleared before the check, so that a release while inactive still ends the drag.
  isPressed = false;
  if (IsActive()) onMouseUp.Raise(*this);
}

void WorldEventAdaptor::OnFrame() {
  LoopAdaptor::OnFrame();
  if (isPressed) onMouseDrag.Raise(*this);
  FollowPointer();
}

// Looking for what lies under the pointer takes time: only when somebody wants to know.
void WorldEventAdaptor::FollowPointer() {
  if (onMouseEnter.Count() + onMouseOver.Count() + onMouseExit.Count() == 0) return;
  const Engine::Ref<Engine::Area> under = Engine::AreaPicker::At(Engine::Input::Position());
  const bool wasOver = std::exchange(isOver, under && &under->Owner() == &Owner());
  if (isOver != wasOver) (isOver ? onMouseEnter : onMouseExit).Raise(*this);
  if (isOver) onMouseOver.Raise(*this);
}

}  // namespace Nuvor::FirmWare
