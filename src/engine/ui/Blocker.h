#pragma once

#include "engine/render/Graphic.h"
#include "engine/scene/Object.h"

namespace Engine {

// Draws nothing and takes the pointer over its whole rectangle.
class Blocker : public Graphic {
 public:
  Blocker() { hit = true; }
  void OnCreated() override { Owner().AddBox(); }
  void Draw(Painter&) override {}
};

}  // namespace Engine
