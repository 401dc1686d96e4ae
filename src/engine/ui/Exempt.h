#pragma once

#include "engine/scene/Object.h"

namespace Engine {

// Keeps its element out of the row, column or grid around it.
class Exempt : public Component {
 public:
  void OnCreated() override { LayoutHooks::Changed(Owner()); }
  void OnEnabled() override { LayoutHooks::Changed(Owner()); }
  void OnDisabled() override { LayoutHooks::Changed(Owner()); }
};

}  // namespace Engine
