#pragma once

#include <cstdint>
#include <memory>

#include "engine/scene/Object.h"

namespace Engine {

// What objects and components report to the notifier; nobody outside this folder needs it.
struct LifeLists {
  static uint64_t phase;  // number of the present phase

  // Has started, and was active before the present phase began.
  static bool Hears(const Component& component) {
    return component.active && component.started && component.joinedIn < phase;
  }

  static void Created(Component& component);  // its activity is told by RefreshActivity afterwards
  static void Destroyed(Component& component);
  static void FirstActive(Component& component);
  static void DestroyLater(std::unique_ptr<Object> object);
  static void DestroyLater(std::unique_ptr<Component> component);
  static void DestroyAfter(Object& object, float seconds);
};

}  // namespace Engine
