#pragma once

#include <vector>

#include "engine/scene/Object.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

enum class PointerEvent {
  Enter,
  Exit,
  Down,
  Up,
  PotentialDrag,
  BeginDrag,
  Drag,
  EndDrag,
  Scroll,
};

// Brings the pointer to the elements of the interface. An event goes to the nearest object, from the element
// under the pointer upwards, that has an enabled handler for it. All positions are pixels from the lower left
// corner of the window.
class PointerDispatcher {
 public:
  // --- For the main loop

  // False when it counts for nobody, see IsStray.
  static bool Press(Vector2 pixel, int button = 0);
  static void Move(Vector2 pixel);
  static void Release(Vector2 pixel, int button = 0);
  static void Scroll(Vector2 pixel, float notches);
  // The pointer is nowhere: the finger was lifted or the mouse left the window.
  static void Leave();

  // --- For everybody

  // All elements that take the pointer there, frontmost first.
  static std::vector<Ref<Object>> HitAll(Vector2 pixel);
  // Whether any lies where the pointer is, or was last: then the world behind leaves it alone.
  static bool PointerOverUi();
  // The same for elements of the screen alone, not those that stand in the world.
  static bool PointerOverScreen();

  // Whether a press there would be the second half of a double tap, meant for what got the first one. What
  // has come up since, or lay below, doesn't get it.
  static bool IsStray(Vector2 pixel);
  // Whether the press that came last was the second half of a double tap on one element: whatever opens and
  // closes by taps stays as the first has left it.
  static bool IsSecondTap();
  // Whether the finger has tapped on one place without a rest since before this run time: it may still mean
  // what was there at the beginning.
  static bool HasTappedSince(double time);
  // Seconds since the last tap.
  static double Calm();

  // Sends an event to every active component of the object that handles it. False when there is none.
  static bool Run(PointerEvent event, Ref<Object> object, const PointerRecord& record);

  // Forgets all that is pressed; nobody is told.
  static void Reset();
};

}  // namespace Engine
