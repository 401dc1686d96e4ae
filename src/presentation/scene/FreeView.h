#pragma once

#include "engine/scene/Object.h"

namespace Nuvor::Framework {

// On an element of the main screen that covers what counters and buttons leave free. The view leads places
// into this part, and what has to be read or tapped in the world keeps inside it.
class FreeView final : public Engine::Component {
 public:
  // In pixels. All of the screen while there are no buttons.
  static Engine::Rectangle OnScreen();
  // In the world, as the main camera shows it now.
  static Engine::Rectangle InWorld();

  // The shortest way that brings all of a thing inside. What is larger than the free part stands in its
  // middle.
  static Engine::Vector2 WayInto(const Engine::Rectangle& free, const Engine::Rectangle& thing);

  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame() override;

 private:
  static inline Engine::Ref<FreeView> present;
  Engine::Rectangle pixels;
};

}  // namespace Nuvor::Framework
