#pragma once

#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/scene/Object.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

// A switch that taps turn on and off. Below a ToggleGroup at most one is on.
class Toggle : public Component, public PressHandler {
 public:
  Ref<Object> mark;       // shown while it is on
  Event<bool> onChanged;  // only for real changes

  bool IsOn() const { return isOn; }
  void SetOn(bool on);

  void OnCreated() override { ShowState(); }
  void OnPointerUp(const PointerRecord& record) override;

  static constexpr auto Fields() {
    return FieldList(Field{"mark", 1, &Toggle::mark}, Property{"isOn", 2, &Toggle::IsOn, &Toggle::SetOn});
  }

 private:
  void Change(bool on);
  void ShowState() {
    if (mark) mark->SetActive(isOn);
  }

  bool isOn = false;
};

// Lets only one of the toggles below it be on. The others go off and say so before the new one does.
class ToggleGroup : public Component {
 public:
  bool keepsOne = true;  // the last one can't be turned off

  static constexpr auto Fields() { return FieldList(Field{"keepsOne", 1, &ToggleGroup::keepsOne}); }
};

}  // namespace Engine
