/*
 * Switches a toggle and, when it goes on inside a group, switches its neighbours off first.
 */
#include "engine/ui/Toggle.h"

#include "engine/ui/Canvas.h"

namespace Engine {

void Toggle::SetOn(bool on) {
  if (isOn == on) return;
  const Ref<ToggleGroup> group = Owner().GetAbove<ToggleGroup>();
  if (!on && group && group->keepsOne) return;
  isOn = on;
  if (on && group) {
    for (const Ref<Toggle>& other : group->Owner().GetAllBelow<Toggle>()) {
      if (other && other != Ref<Toggle>(this) && other->isOn) other->Change(false);
    }
  }
  // A listener of the others may have turned this one off again; that change has then been
  // announced already.
  if (isOn == on) Change(on);
}

void Toggle::Change(bool on) {
  isOn = on;
  ShowState();
  onChanged.Raise(on);
}

void Toggle::OnPointerUp(const PointerRecord& record) {
  if (record.button == 0 && !record.dragging && Canvas::Covers(Owner(), record.position)) SetOn(!isOn);
}

}  // namespace Engine
