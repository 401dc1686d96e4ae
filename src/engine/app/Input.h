#pragma once

#include <string>
#include <vector>

#include "engine/base/Vector.h"

namespace Engine {

enum class Key { Escape, Back, Enter, Backspace };

// Something the player did. Positions are pixels from the lower left corner of the window.
struct InputEvent {
  enum class Kind {
    MouseDown,
    MouseMove,
    MouseUp,
    MouseLeave,
    Wheel,
    FingerDown,
    FingerMove,
    FingerUp,
    KeyDown,
    Text,       // letters were typed
    Composing,  // letters that the player still chooses among
    FocusLost
  };
  Kind kind;
  Vector2 position{0, 0};
  int32_t button = 0;  // 0 left, 1 right, 2 middle
  int64_t finger = 0;
  float notches = 0;  // of the wheel, positive away from the player
  Key key = Key::Escape;
  std::string text;
};

struct Touch {
  enum class Phase { Began, Moved, Stationary, Ended, Cancelled };
  int64_t finger = 0;
  Vector2 position{0, 0}, movement{0, 0};  // movement: since the last frame
  Phase phase = Phase::Began;
};

// What the player does, as it stands in this frame. The window and test scripts post events; the interface
// and the areas of the world get theirs from here.
class Input {
 public:
  static void Post(const InputEvent& event);

  // The primary pointer: the first finger or the left button.
  static bool WentDown();
  static bool IsDown();
  static bool WentUp();
  static Vector2 Position();

  static const std::vector<Touch>& Touches();

  static bool IsButtonDown(int button);
  static Vector2 MouseMovement();  // 0.05 for a pixel
  static float Wheel();            // 0.1 for a notch; positive zooms out

  // Not for keys that a text field took: while the player types, the back key only ends that.
  static bool WentDown(Key key);

  // For the main loop: what was posted becomes the state of this frame.
  static void StartFrame();
  static void Reset();
};

}  // namespace Engine
