#pragma once

#include "engine/base/Record.h"
#include "engine/scene/Object.h"

namespace Engine {

// A bar that shows a share of something; it takes no input.
class Slider : public Component {
 public:
  // Stretched over this share of its parent's width. Its margins stay as they are.
  Ref<Object> fill;

  // From 0 to 1.
  float Value() const { return value; }
  // Clamped; not-a-number counts as 0.
  void SetValue(float share);

  void OnCreated() override { ShowValue(); }
  void OnMembersChanged() override { ShowValue(); }

  static constexpr auto Fields() {
    return FieldList(Field{"fill", 1, &Slider::fill},
                     Property{"value", 2, &Slider::Value, &Slider::SetValue});
  }

 private:
  void ShowValue();

  float value = 0;
};

}  // namespace Engine
