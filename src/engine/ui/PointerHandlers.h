#pragma once

#include "engine/base/Vector.h"

namespace Engine {

// One moment of the pointer. A plain value: it can be kept, built by hand and sent with PointerDispatcher.
// Pixels count from the lower left corner of the window.
struct PointerRecord {
  Vector2 position{0, 0};
  Vector2 pressPosition{0, 0};
  Vector2 movement{0, 0};  // since the event before
  int32_t button = 0;      // 0 is the primary one: a finger or the left button
  bool dragging = false;   // somebody follows the movement
  float wheel = 0;         // notches, positive away from the player
};

// What a component derives from, beside Component, to hear of the pointer. Having one of these makes it a
// receiver of all the events there: those that it doesn't override end with it.

class HoverHandler {
 public:
  virtual ~HoverHandler() = default;
  virtual void OnPointerEnter(const PointerRecord&) {}
  virtual void OnPointerExit(const PointerRecord&) {}
};

class PressHandler {
 public:
  virtual ~PressHandler() = default;
  virtual void OnPointerDown(const PointerRecord&) {}
  // Wherever the pointer is by now.
  virtual void OnPointerUp(const PointerRecord&) {}
};

class DragHandler {
 public:
  virtual ~DragHandler() = default;
  // At the press already: moving things can stop.
  virtual void OnInitializePotentialDrag(const PointerRecord&) {}
  virtual void OnBeginDrag(const PointerRecord&) {}
  virtual void OnDrag(const PointerRecord&) {}
  virtual void OnEndDrag(const PointerRecord&) {}
};

class ScrollHandler {
 public:
  virtual ~ScrollHandler() = default;
  virtual void OnScroll(const PointerRecord&) {}
};

}  // namespace Engine
