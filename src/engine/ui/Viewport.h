#pragma once

#include "engine/scene/Object.h"

namespace Engine {

// Cuts off what reaches beyond its rectangle: it is neither drawn nor hit.
class Viewport : public Component {
 public:
  void OnCreated() override { Owner().AddBox(); }
};

}  // namespace Engine
