#pragma once

#include <memory>

#include "engine/scene/Object.h"

namespace Engine {

// Builds objects quietly: nobody is told anything until the whole tree stands and hangs in its place.
class Instantiation {
 public:
  static std::unique_ptr<Object> NewObject(std::string name);
  static Object& AddChild(Object& parent, std::unique_ptr<Object> child);
  static Component& AddComponent(Object& object, const ComponentClass& componentClass);

  // Hangs the finished tree below a parent (none = root of the current scene) and tells all its components,
  // parents first.
  static Ref<Object> Finish(std::unique_ptr<Object> object, Ref<Object> parent);
};

}  // namespace Engine
