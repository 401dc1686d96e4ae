#pragma once

#include <string>

namespace Engine {

// The window that players see. Everything is drawn through Device, which it opens.
class Window {
 public:
  // False, with a line in the log, when there is no display or no OpenGL ES 3.0.
  static bool Open(const std::string& title, int width, int height);
  static void Close();
  static bool IsOpen();

  // Hands on what happened since the last call, to Input and Application.
  static void HandleEvents();

  // Shows what was drawn; waits for the display.
  static void Show();
};

}  // namespace Engine
