#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Object.h"

namespace Engine {

// All active parts of one canvas as a plain list, from back to front. Groups and viewports begin before what
// they hold and end after it; those around the canvas come first.
class CanvasContent {
 public:
  enum class Kind : uint8_t { Graphic, Group, GroupEnd, Viewport, ViewportEnd };
  struct Step {
    Kind kind;
    uint32_t partner;  // the step that belongs to this end or beginning
    Component* component;
  };

  // Made anew only when something on the canvas or right above came, went or was switched.
  const std::vector<Step>& Of(const Object& canvas);

 private:
  void Collect(const Object& object);
  void Begin(const Object& object);
  void EndTo(size_t count);

  uint64_t shape = 0;  // of the tree that the steps were made from
  std::vector<Step> steps;
  std::vector<uint32_t> open;  // beginnings without an end
};

}  // namespace Engine
